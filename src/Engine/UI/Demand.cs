namespace Korvalo.Engine.UI;

/// <summary>What an element asks for along one axis.</summary>
/// <param name="Least">It is not made smaller than this.</param>
/// <param name="Best">What it takes where there is room enough.</param>
/// <param name="Share">Its part of the room that is left over; 0 if it wants none.</param>
public readonly record struct Demand(float Least, float Best, float Share = 0f)
{
    /// <summary>The element has a size of its own, which layouts leave alone.</summary>
    public bool IsFixed { get; init; }

    public static Demand Exactly(float size) => new(size, size);

    /// <summary>Of so much room, what it takes.</summary>
    public float Take(float room) => Share > 0f ? MathF.Max(Least, room) : Math.Clamp(Best, Least, MathF.Max(Least, room));
}
