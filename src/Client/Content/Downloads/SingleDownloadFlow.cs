using System.Collections;
using System.Diagnostics;

namespace Vorsk.Client;

/// <summary>Fetches one file. It takes the place of an older one only when it is there and whole.</summary>
public sealed class SingleDownloadFlow(DownloadInfo info) : Flow
{
    const int BufferSize = 64 * 1024;

    readonly CancellationTokenSource stop = new();
    long downloadedBytes;

    public DownloadInfo Info => info;
    public bool HasError { get; private set; }

    /// <summary>What has come could not be written.</summary>
    public bool HasDiskTrouble { get; private set; }

    public long DownloadedBytes => Interlocked.Read(ref downloadedBytes);

    /// <summary>Breaks the transfer off. The flow ends when nothing is written any more.</summary>
    public override void Kill() => stop.Cancel();

    protected override IEnumerator Main()
    {
        var fetching = Task.Run(Fetch);
        var patience = NetworkManager.Instance.DownloadPatience;
        long known = 0, lastProgress = Stopwatch.GetTimestamp();
        try
        {
            while (!fetching.IsCompleted)
            {
                if (DownloadedBytes > known) (known, lastProgress) = (DownloadedBytes, Stopwatch.GetTimestamp());
                if (Stopwatch.GetElapsedTime(lastProgress) > patience && !stop.IsCancellationRequested)
                {
                    Log.Error($"Nothing comes any more. url {info.URL}");
                    stop.Cancel();
                }
                yield return null;
            }
            HasError = !fetching.Result;
        }
        finally { stop.Cancel(); }
    }

    async Task<bool> Fetch()
    {
        string beside = Unfinished.Beside(info.TargetPath);
        try
        {
            Directory.CreateDirectory(info.TargetFolderPath);
            using (var file = File.Create(beside)) await Transfer(file);
            if (!info.IsWhole(beside)) throw new InvalidDataException("What arrived is not whole.");
            stop.Token.ThrowIfCancellationRequested();
            File.Move(beside, info.TargetPath, overwrite: true);
            return true;
        }
        catch (Exception e) when (e is HttpRequestException or IOException or UnauthorizedAccessException
            or OperationCanceledException or InvalidDataException)
        {
            if (!stop.IsCancellationRequested) Log.Error($"{e.Message} url {info.URL}");
            HasDiskTrouble = DownLoadFlow.IsDiskTrouble(e);
            LocalFileManager.DeleteFromDirectory(beside);
            return false;
        }
    }

    async Task Transfer(FileStream file)
    {
        using var client = NetworkManager.Instance.CreateClient();
        using var answer = await client.GetAsync(info.URL, HttpCompletionOption.ResponseHeadersRead, stop.Token);
        answer.EnsureSuccessStatusCode();
        using var body = await answer.Content.ReadAsStreamAsync(stop.Token);
        byte[] buffer = new byte[BufferSize];
        for (int read; (read = await Read(body, buffer)) > 0;)
        {
            await file.WriteAsync(buffer.AsMemory(0, read), stop.Token);
            Interlocked.Add(ref downloadedBytes, read);
        }
    }

    /// <summary>Else a line that breaks off would look like a fault of the disk.</summary>
    async Task<int> Read(Stream body, byte[] buffer)
    {
        try { return await body.ReadAsync(buffer, stop.Token); }
        catch (IOException e) { throw new HttpRequestException(e.Message, e); }
    }
}
