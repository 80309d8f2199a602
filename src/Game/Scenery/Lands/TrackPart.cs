using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>What carries a track, or hangs at its side: houses, wagons, boards. It stands on the object of a <see cref="TrackLand"/>, which builds it.</summary>
public abstract class TrackPart : Component, ISteady
{
    /// <summary>Called once before all stretches, on the main thread.</summary>
    internal virtual void Prepare()
    {
    }

    /// <summary>Builds a stretch beside the straight track, on any thread. It is laid round bends afterwards.</summary>
    /// <param name="from">Metres along z.</param>
    internal abstract Mesh Build(TrackLand land, Track track, float from, float to);
}
