using net.tamrel.vorsk.schema.socket;

namespace Vorsk.Server;

/// <summary>Ends a command from a socket without an effect; the client is told the code.</summary>
sealed class SocketRefusal(ResponseCode code) : Exception(code.ToString())
{
    public ResponseCode Code => code;
}
