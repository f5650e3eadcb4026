namespace KelGameLogic.Tests;

/// <summary>A server and a client that only know each other's texts, which arrive late and not in their order.</summary>
sealed class BadLine(bool isCoop)
{
    const uint LongestDelay = 9, ServerSnapshots = 27, ClientDelay = 5, LastStep = 2000;

    /// <summary>After so many steps nothing can come that changes a step.</summary>
    const uint Settled = 2 * LongestDelay + ClientDelay;

    readonly LongBattle server = new(isCoop), client = new(isCoop);
    readonly List<(uint Arrival, string Text)> toServer = [], toClient = [];
    uint sent;

    public GameLogicFacade Server => server.Logic;
    public GameLogicFacade Client => client.Logic;

    /// <returns>Both worlds of each step that nothing changes any more.</returns>
    public IEnumerable<(GameState Server, GameState Client)> Play()
    {
        server.Start(ServerSnapshots);
        client.Start();
        var commands = new Queue<PlayerActionData>(server.Commands());
        uint settled = 1, end = LastStep;
        for (uint now = 1; now <= end + Settled; now++)
        {
            while (commands.TryPeek(out var next) && next.SendTag <= now) Send(toServer, commands.Dequeue().ToJson(), now);
            foreach (string text in Arrived(toServer, now)) Server.ReceiveCommandJson(text);
            if (Server.IsRunning) Send(toClient, Server.ProduceBroadcast(), now);
            else end = Math.Min(end, now - 1);
            foreach (string text in Arrived(toClient, now))
                Client.ReceiveBroadcast(StepBroadcast.FromJson(text, LongMission.Data)!);
            if (now > ClientDelay) Client.StepTo(now - ClientDelay);
            if (now > Settled) yield return (Server.FindState(settled)!, Client.FindState(settled++)!);
        }
    }

    void Send(List<(uint, string)> line, string text, uint now) => line.Add((now + sent++ * 7 % (LongestDelay + 1), text));

    static string[] Arrived(List<(uint Arrival, string Text)> line, uint now)
    {
        string[] texts = [.. line.Where(message => message.Arrival <= now).Select(message => message.Text)];
        line.RemoveAll(message => message.Arrival <= now);
        return texts;
    }
}
