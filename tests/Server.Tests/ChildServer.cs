using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text.Json;
using Tamrel.Network;

namespace Vorsk.Server.Tests;

/// <summary>A server in a process of its own, which can be killed.</summary>
sealed class ChildServer : IDisposable
{
    const string FolderVariable = "VORSK_CHILD_SERVER";

    readonly Process process;

    public ChildServer(string folder)
    {
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(ChildServer).Assembly.Location])
        {
            Environment = { [FolderVariable] = folder },
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        Address = new Uri(process.StandardOutput.ReadLine()!);
        Keys = JsonSerializer.Deserialize<EnvelopeKeys>(process.StandardOutput.ReadLine()!)!;
    }

    public Uri Address { get; }
    public EnvelopeKeys Keys { get; }

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    /// <summary>This program is the child's, too. It ends with its parent.</summary>
    [ModuleInitializer]
    internal static void RunIfChild()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is not { } folder) return;
        var options = new GameServerOptions
        {
            DataFolder = folder,
            ContentFolder = ContentFolder.Roots[^1],
            Version = TestServer.Version,
            Developer = true,
        };
        var server = GameServer.StartAsync(options).Result;
        Console.WriteLine(server.Address);
        Console.WriteLine(JsonSerializer.Serialize(server.Keys));
        Console.In.ReadToEnd();
        Environment.Exit(0);
    }

    public void Dispose()
    {
        Kill();
        process.Dispose();
    }
}
