namespace Korvalo.Forge.Sheets;

/// <summary>A place of a level where players may be bored, or miss something.</summary>
/// <param name="From">Metres from the start, as <paramref name="To"/>.</param>
public readonly record struct Doubt(float From, float To, string Reason)
{
    public override string ToString() => To > From ? $"{From:F0} to {To:F0} m: {Reason}" : $"{From:F0} m: {Reason}";
}
