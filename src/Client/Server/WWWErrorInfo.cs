namespace endpoint;

/// <summary>Why a request got no answer that could be used.</summary>
/// <param name="IsHttpError">Somebody answered, but not with what was asked for.</param>
/// <param name="IsNetworkError">Nobody answered.</param>
public readonly record struct WWWErrorInfo(string? Error, bool IsHttpError, bool IsNetworkError)
{
    public static readonly WWWErrorInfo NoError;

    public bool IsNetworkOrHttpError => IsHttpError || IsNetworkError;
}
