namespace Korvalo.Game.Levels;

/// <summary>The flips of a run.</summary>
public sealed class FlipCount
{
    public int Back { get; private set; }

    public int Front { get; private set; }

    /// <summary>Jumps with two flips or more.</summary>
    public int Double { get; private set; }

    /// <summary>Jumps with three flips or more.</summary>
    public int Triple { get; private set; }

    /// <param name="degree">How many flips this jump has had.</param>
    internal void Add(bool isBackflip, int degree)
    {
        if (isBackflip) Back++;
        else Front++;

        if (degree == 2) Double++;
        else if (degree == 3) Triple++;
    }
}
