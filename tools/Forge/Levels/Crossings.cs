using System.Numerics;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Forge.Levels;

/// <summary>
/// Where a way leads over itself. There the upper part is an arch or a ledge, so that the lower one can be ridden and seen, and nothing
/// may stand between camera and bike.
/// </summary>
public sealed class Crossings
{
    /// <summary>Metres that ways keep from each other where one stands in the picture of the other.</summary>
    private const float LeastDistance = 26f;

    /// <summary>Metres from a way up to another one that leads over it.</summary>
    private const float LeastHeight = 4.5f;

    /// <summary>Metres of way that can't come close to each other, however much it turns, and that can't lie above each other.</summary>
    private const float Neighbourhood = 80f;

    private const float CloseNeighbourhood = 30f;

    /// <summary>Metres from the middle of the way to where cliffs and things beside it end.</summary>
    private const float HalfWidth = 7f;

    /// <summary>Metres on the camera's side that stay free, and behind the bike.</summary>
    private const float CameraSide = 17f;

    private const float FarSide = 6f;

    /// <summary>Metres that ground is thick over other ways, and over which an arch comes down to its foot.</summary>
    private const float Thickness = 1.4f;

    private const float ArchLength = 9f;

    /// <summary>Metres below the way where no cliff has an end.</summary>
    public const float FullDepth = 40f;

    /// <summary>Metres that the highest things beside the way reach up.</summary>
    private const float TallestThing = 14f;

    /// <summary>Metres from the middle of a way to where ground that leads over it stands on the land again: pits and ledges belong behind that.</summary>
    public const float Span = CameraSide + ArchLength + 1f;

    private readonly Spot[] _spots;
    private readonly PiecePath _route;

    /// <exception cref="InvalidDataException">The way comes too close to itself.</exception>
    public Crossings(LevelDraft draft, PiecePath route)
    {
        _route = route;
        _spots = new Spot[(int)(draft.EndOfLand - draft.StartOfLand) + 1];
        float height = 0f;
        for (int i = 0; i < _spots.Length; i++)
        {
            float z = draft.StartOfLand + i;
            Vector3 place = route.Lay(new Vector3(0f, 0f, z)), right = route.Lay(Vector3.UnitX with { Z = z }) - place;
            float? ground = draft.HeightAt(z);
            height = ground ?? height;
            _spots[i] = new Spot(z, new Vector2(place.X, place.Z), new Vector2(right.X, right.Z), height, ground is null);
        }

        CheckRoom();
        Underside = FindUnderside();
    }

    /// <summary>
    /// How thick the ground is where something passes below: metres along the way, and down. Nothing if nowhere anything does.
    /// </summary>
    public List<Vector2> Underside { get; }

    private List<Vector2> FindUnderside()
    {
        float[] thickness = [.. _spots.Select(spot => MathF.Round(MathF.Min(FullDepth, GetThickness(spot)), 1))];
        var line = new List<Vector2>();
        for (int i = 1; i + 1 < _spots.Length; i++)
        {
            if (thickness[i] != thickness[i - 1] || thickness[i] != thickness[i + 1]) line.Add(new Vector2(_spots[i].Z, thickness[i]));
        }

        return line;
    }

    /// <summary>Whether something beside the way stands in the picture of another part of it.</summary>
    /// <param name="z">Metres along the way.</param>
    /// <param name="x">Metres to its right.</param>
    public bool Hides(float z, float x)
    {
        Spot own = _spots[Math.Clamp((int)MathF.Round(z - _spots[0].Z), 0, _spots.Length - 1)];
        if (GetThickness(own) < TallestThing) return true;
        Vector3 laid = _route.Lay(new Vector3(x, 0f, z));
        var place = new Vector2(laid.X, laid.Z);
        return Array.Exists(_spots, spot => !spot.IsNear(own, CloseNeighbourhood) && spot.Height > own.Height - LeastHeight
            && spot.Height < own.Height + TallestThing && spot.MeasureTo(place, FarSide, CameraSide) < 3f);
    }

    /// <summary>How low and high a stretch of the way lies, and how many metres are free below and above it.</summary>
    public (float Lowest, float Highest, float Below, float Above) GetRoom(float from, float to)
    {
        (float lowest, float highest, float below, float above) = (float.PositiveInfinity, float.NegativeInfinity, float.PositiveInfinity, float.PositiveInfinity);
        foreach (Spot spot in _spots.Where(spot => from - 1f < spot.Z && spot.Z < to + 1f))
        {
            (lowest, highest) = (MathF.Min(lowest, spot.Height), MathF.Max(highest, spot.Height));
            foreach (Spot other in _spots)
            {
                if (other.IsNear(spot, CloseNeighbourhood) || other.MeasureTo(spot.Place, HalfWidth, HalfWidth) > HalfWidth) continue;
                if (other.Height < spot.Height) below = MathF.Min(below, spot.Height - other.Height);
                else above = MathF.Min(above, other.Height - spot.Height);
            }
        }

        return (lowest, highest, below, above);
    }

    private float GetThickness(in Spot spot)
    {
        float thickness = float.PositiveInfinity;
        foreach (ref readonly Spot other in _spots.AsSpan())
        {
            float above = spot.Height - other.Height;
            if (above < LeastHeight || other.IsNear(spot, CloseNeighbourhood)) continue;
            float away = other.MeasureTo(spot.Place, FarSide + HalfWidth, CameraSide) / ArchLength;
            if (away < 1f) thickness = MathF.Min(thickness, Thickness + (above + 2f) * (1f - MathF.Sqrt(1f - away * away)));
        }

        return thickness;
    }

    private void CheckRoom()
    {
        const int step = 2;
        for (int i = 0; i < _spots.Length; i += step)
        {
            for (int other = i + (int)CloseNeighbourhood; other < _spots.Length; other += step)
            {
                (Spot a, Spot b) = (_spots[i], _spots[other]);
                float distance = Vector2.Distance(a.Place, b.Place), height = MathF.Abs(a.Height - b.Height);
                if (height < LeastHeight && distance < GetLeastDistance(a, b))
                    throw new InvalidDataException($"The way comes within {distance:F0} m of itself, at {a.Z:F0} and {b.Z:F0} m. It needs {LeastDistance:F0} m, or {LeastHeight:F1} m of height.");
                if (distance < HalfWidth && (a.Height > b.Height ? a : b) is { IsOpen: true } pit)
                    throw new InvalidDataException($"Who falls into the pit at {pit.Z:F0} m lands on the way at {(pit.Z == a.Z ? b : a).Z:F0} m.");
            }
        }
    }

    /// <summary>Both cliffs must have room, and the camera before them.</summary>
    private static float GetLeastDistance(in Spot a, in Spot b)
    {
        if (b.IsNear(a, Neighbourhood)) return HalfWidth;
        return a.IsHiddenBy(b) || b.IsHiddenBy(a) ? LeastDistance : 2f * HalfWidth;
    }

    /// <summary>A place of the way.</summary>
    /// <param name="Z">Metres from the start.</param>
    /// <param name="Place">On the map.</param>
    /// <param name="Right">Towards the camera, of length 1.</param>
    /// <param name="IsOpen">A pit is there.</param>
    private readonly record struct Spot(float Z, Vector2 Place, Vector2 Right, float Height, bool IsOpen)
    {
        public bool IsNear(in Spot other, float way) => MathF.Abs(Z - other.Z) < way;

        /// <summary>Whether another place that is near lies on the camera's side, and not lower.</summary>
        public bool IsHiddenBy(in Spot other) => other.Height > Height - 2f && Vector2.Dot(other.Place - Place, Right) > 0f;

        /// <summary>Metres on the map to a strip across the way.</summary>
        /// <param name="left">Metres that it reaches behind the bike.</param>
        /// <param name="right">Metres that it reaches towards the camera.</param>
        public float MeasureTo(Vector2 place, float left, float right)
        {
            Vector2 off = place - Place;
            float side = Vector2.Dot(off, Right), along = off.Y * Right.X - off.X * Right.Y;
            return new Vector2(MathF.Max(0f, MathF.Max(-left - side, side - right)), MathF.Max(0f, MathF.Abs(along) - 0.5f)).Length();
        }
    }
}
