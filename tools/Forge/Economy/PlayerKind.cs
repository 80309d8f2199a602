namespace Korvalo.Forge.Economy;

/// <summary>A way to play.</summary>
/// <param name="Falls">In 35 seconds of a medium level, at first.</param>
/// <param name="Pace">Beside the time of a good ride.</param>
/// <param name="Patience">Rides of a level in a row, at most.</param>
/// <param name="Boxes">Chance to find a money box at the first ride.</param>
/// <param name="Returns">Chance to ride an earlier level before the next one.</param>
internal sealed record PlayerKind(string Name, float Falls, float Pace, int Patience, float Boxes, float Returns)
{
    public static readonly PlayerKind[] All =
    [
        new("careful", 1.5f, 1.05f, 8, 0.6f, 0.5f),
        new("average", 2.2f, 1.1f, 4, 0.4f, 0.25f),
        new("restless", 3f, 1.18f, 1, 0.2f, 0.05f),
    ];
}
