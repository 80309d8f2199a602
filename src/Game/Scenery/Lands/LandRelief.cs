namespace Korvalo.Game.Scenery.Lands;

/// <summary>What the hills of open land are like.</summary>
public enum LandRelief
{
    /// <summary>Soft hills and hollows.</summary>
    Hills = 0,

    /// <summary>Dunes with sharp crests.</summary>
    Dunes = 1,
}
