namespace Korvalo.Game.Online.Saves;

/// <summary>Where progress is kept.</summary>
public enum SaveSource
{
    Device = 0,
    PlatformCloud = 1,
    Playfab = 2,
}
