namespace Korvalo.Game.Cameras.Zones;

/// <summary>How far a camera's lens is open.</summary>
public enum FOVMode
{
    /// <summary>As far as that of the bike's camera.</summary>
    UseMainCamera,

    /// <summary>As far as the zone says.</summary>
    Override,
}
