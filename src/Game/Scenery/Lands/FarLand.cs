namespace Korvalo.Game.Scenery.Lands;

/// <summary>What stands before the sky.</summary>
public enum FarLand
{
    None = 0,

    /// <summary>A range of mountains with bright tops.</summary>
    Peaks = 1,

    /// <summary>Table mountains, and pillars of rock before them.</summary>
    Mesas = 2,

    /// <summary>A harbour with containers and cranes, before a town with lit windows.</summary>
    Harbour = 3,

    /// <summary>Open land or sea, up to the sky.</summary>
    Plain = 4,

    /// <summary>Green mountains in a sea.</summary>
    Isles = 5,

    /// <summary>Dunes as high as hills.</summary>
    Dunes = 6,

    /// <summary>Long soft hills.</summary>
    Downs = 7,
}
