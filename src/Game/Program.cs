using Vorsk.Engine;
using Vorsk.Game;

try
{
    var options = GameOptions.Parse(args);
    if (options.Help) Console.WriteLine(GameOptions.Usage);
    else if (options.Server is { } address) await HostedServer.Run(address, options.Developer);
    else Launcher.Run(options);
    return 0;
}
catch (Exception e) when (e is FormatException or DeviceException or TemplateException
    or TimeoutException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
