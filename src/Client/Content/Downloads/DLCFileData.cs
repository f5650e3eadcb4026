namespace Vorsk.Client;

/// <summary>What this machine has of an archive: the file itself, which goes once it is unpacked, and its folder.</summary>
public sealed class DLCFileData(string name)
{
    readonly string archive = Path.Join(GameUtilities.DLCFolderPath, name + AssetBundleCompressTool.CompressionExtension);
    readonly string folder = Path.Join(GameUtilities.BundleFolder, name);

    public bool HasCompressFile => File.Exists(archive);
    public bool HasFolder => Directory.Exists(folder);

    public void DeleteAssets()
    {
        LocalFileManager.DeleteFromDirectory(archive);
        if (HasFolder) Directory.Delete(folder, recursive: true);
    }

    public DownloadInfo CreateDownLoadInfo(long size)
    {
        if (size <= 0) Log.Error($"size is 0 for {name}");
        return new(NetworkManager.Instance.BUNDLEDLCURL, Path.GetFileName(archive), GameUtilities.DLCFolderPath)
        {
            Size = size,
            DecompressFolderPath = folder,
            IsWhole = path => size <= 0 || new FileInfo(path).Length == size,
        };
    }

    public DecompressTaskInfo CreateDecompressInfo() => new(folder, archive);
}
