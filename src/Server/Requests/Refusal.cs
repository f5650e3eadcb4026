using endpoint;

namespace Vorsk.Server;

/// <summary>Ends a request without an effect; the client is told the code.</summary>
sealed class Refusal(NETWORKCONSTANTS code) : Exception(code.ToString())
{
    public NETWORKCONSTANTS Code => code;
}
