namespace Vorsk.ContentBuild.Sounds;

/// <summary>The echo of a room with wooden walls: eight paths of sound that feed each other and lose their brightness.</summary>
sealed class Room
{
    const float Kept = 0.78f, Brightness = 0.55f;
    static readonly int[] Lengths = [1193, 1427, 1613, 1871, 2129, 2411, 2683, 3001];
    readonly float[][] paths = [.. Lengths.Select(length => new float[length])];
    readonly float[] dull = new float[Lengths.Length];
    int now;

    /// <summary>
    /// Adds the echo to a sound. One that is played in a loop goes through twice, so that its beginning holds the echo of its
    /// end.
    /// </summary>
    public static void AddTo(float[][] sound, float strength, bool loop)
    {
        var room = new Room();
        if (loop) room.Fill(sound, 0);
        room.Fill(sound, strength);
    }

    void Fill(float[][] sound, float strength)
    {
        for (int i = 0; i < sound[0].Length; i++, now++)
        {
            float sum = 0, left = 0, right = 0;
            for (int p = 0; p < paths.Length; p++)
            {
                float heard = paths[p][now % paths[p].Length];
                dull[p] += (heard - dull[p]) * Brightness;
                sum += dull[p];
                if (p % 2 == 0) left += heard;
                else right += heard;
            }
            for (int p = 0; p < paths.Length; p++)
                paths[p][now % paths[p].Length] = sound[p % 2][i] * 0.5f + (dull[p] - sum * 2 / paths.Length) * Kept;
            sound[0][i] += left * strength;
            sound[1][i] += right * strength;
        }
    }
}
