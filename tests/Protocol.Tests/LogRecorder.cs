using Tamrel.Network;

namespace Vorsk.Protocol.Tests;

sealed class LogRecorder
{
    public List<string> Infos { get; } = [];

    public List<string> Warnings { get; } = [];

    public ProtocolLog Log => new(Infos.Add, Warnings.Add);
}
