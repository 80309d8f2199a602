using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Something of its own that a land has around the track: a town, a row of cranes. It stands on the object of a <see cref="LandView"/>, which builds it.</summary>
public abstract class LandPart : Component, ISteady
{
    /// <summary>It stands before the sky, and z counts the metres along that row. Else it stands beside the track.</summary>
    internal virtual bool IsInFarRow => false;

    /// <summary>Chooses its places, before anything is built. Those of parts before it are known.</summary>
    internal virtual void Prepare(LandView view, ILandFloor floor)
    {
    }

    /// <summary>Whether it keeps a place for itself, or comes so many metres close to it.</summary>
    internal virtual bool IsTaken(float x, float z, float room) => false;

    /// <summary>Builds a stretch of it, on any thread.</summary>
    /// <param name="from">Metres along z.</param>
    internal abstract LandPiece Build(LandView view, ILandFloor floor, float from, float to);

    /// <summary>Places along the whole row that lie in a stretch, each with its own chances. They don't depend on how the row is divided.</summary>
    /// <param name="distance">Metres from one to the next, at least and at most.</param>
    private protected IEnumerable<(float Z, RandomSource Random)> Space(LandView view, ILandFloor floor, Vector2 distance, float from, float to)
    {
        var steps = new RandomSource(view.Seed + (int)(distance.X * 100f));
        for (float z = (IsInFarRow ? floor.Far.From : view.Line[0].X - LandView.PartMargin) + steps.Between(0f, distance.X); z < to; z += steps.Between(distance.X, distance.Y))
        {
            if (z >= from) yield return (z, new RandomSource(view.Seed + (int)(z * 10f)));
        }
    }

    /// <summary>Where a thing stands that was planned beside a straight track; nowhere if it would stand in a pit, in the way or behind the camera.</summary>
    /// <param name="planned">X below 0 is that far away, y metres above the land.</param>
    private protected LandPlace? Stand(LandView view, ILandFloor floor, Template thing, ColourScheme colours, Vector3 planned, float turn, float size)
    {
        if (GetGround(view, floor, planned) is not { } ground) return null;
        if (IsInFarRow && !view.IsSeen(floor.LayFar(planned))) return null;
        LandFrame? frame = IsInFarRow ? floor.GetFarFrame(planned.Z) : floor.GetFrame(planned.Z);
        Vector3 place = IsInFarRow ? floor.LayFar(planned) : frame?.Lay(planned) ?? planned;
        return new LandPlace(thing, colours, place with { Y = ground + planned.Y }, turn + (frame?.Heading ?? 0f), Size: size, Side: planned.X);
    }

    /// <summary>The height of the land where something was planned beside a straight track; none where nothing may stand.</summary>
    private protected float? GetGround(LandView view, ILandFloor floor, Vector3 planned)
    {
        if (IsInFarRow) return view.PlainAt(floor, planned.X, planned.Z);
        Vector3 place = floor.GetFrame(planned.Z)?.Lay(planned) ?? planned;
        bool isFree = !floor.IsInPit(place.X, place.Z) && floor.IsSeen(place.X, place.Z) && floor.DistanceTo(place.X, place.Z) > -planned.X - 2f;
        return isFree ? floor.HeightAt(place.X, place.Z) : null;
    }
}
