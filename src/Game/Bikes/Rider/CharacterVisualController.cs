using Korvalo.Common.Drives;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Rider;

/// <summary>Dresses a rider.</summary>
public partial class CharacterVisualController : Component
{
    /// <summary>Puts on what the rider of a recorded drive wore.</summary>
    public void SetGhost(TrackData data)
    {
    }
}
