using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>
/// The land around a track with bends. It lies below every part of the track, so that from each one sees the others, and mountains stand
/// all around. Rivers are ponds here: the track may come by again.
/// </summary>
internal sealed class BentFloor : ILandFloor
{
    /// <summary>Metres between two places of the track that heights are measured from.</summary>
    private const float Step = 5f;

    /// <summary>Metres on the camera's side that stay free, and how deep its land lies below the track at least.</summary>
    private const float CameraSide = 26f;

    /// <summary>
    /// Behind the track land comes up to it, so that one sees a green slope from below: from so many metres under the track down, over
    /// a length in metres, to a share of the usual depth.
    /// </summary>
    private const float SlopeTop = 0.6f;

    private const float SlopeLength = 25f;
    private const float SlopeDepth = 1.6f;

    /// <summary>Metres of the cliff before a track that land leaves free.</summary>
    private const float CliffInView = 8f;

    /// <summary>Metres behind a carried track from where land can still be seen below it.</summary>
    private const float Underside = 6f;

    /// <summary>Metres from the track to the end of a pond.</summary>
    private const float PondReach = 20f;

    private const float FarStep = 10f;

    /// <summary>The far row overlaps itself where it meets its beginning.</summary>
    internal const float FarOverlap = 60f;

    /// <summary>They come nearer to the track than behind a straight one, to this share of the distance: its slope would be bare otherwise.</summary>
    private const float SlopeShare = 0.6f;

    /// <summary>Things grow so many times as densely next to the track as on average.</summary>
    private const float MostDensity = 2f;

    private readonly LandView _view;
    private readonly PiecePath _route;
    private readonly LandFloor _plan;
    private readonly FarLoop _loop;
    private readonly Spot[] _spots;
    private readonly float _seaLevel;
    private readonly float _lowest;

    /// <summary>Along the far row, which asks for it often.</summary>
    private readonly float[] _farLevels;

    public BentFloor(LandView view, PiecePath route)
    {
        (_view, _route, _plan, _seaLevel, _lowest) = (view, route, new LandFloor(view), view.SeaLevel, view.Lowest);
        (float from, float to) = (view.Line[0].X, view.Line[^1].X);
        _spots = new Spot[(int)((to - from) / Step) + 1];
        for (int i = 0; i < _spots.Length; i++)
        {
            float z = from + i * Step;
            Vector3 place = route.Lay(new Vector3(0f, 0f, z)), right = route.Lay(new Vector3(1f, 0f, z)) - place;
            _spots[i] = new Spot(new Vector2(place.X, place.Z), new Vector2(right.X, right.Z), z, _plan.GetTrack(z), _plan.GetLevel(0f, z), _plan.GetLevel(-LandView.Back, z));
        }

        _loop = new FarLoop(_spots.Select(static spot => spot.Place));
        _farLevels = new float[(int)MathF.Ceiling(_loop.Length / FarStep) + 1];
        for (int i = 0; i < _farLevels.Length; i++)
        {
            Vector3 place = _loop.Lay(new Vector3(LandView.Back, 0f, i * FarStep));
            _farLevels[i] = LevelAt(place.X, place.Z);
        }

        float reach = -LandView.Back + Step;
        Across = (_spots.Min(static spot => spot.Place.X) - reach, _spots.Max(static spot => spot.Place.X) + reach);
        Along = (_spots.Min(static spot => spot.Place.Y) - reach, _spots.Max(static spot => spot.Place.Y) + reach);
    }

    public (float From, float To) Across { get; }

    public (float From, float To) Along { get; }

    public (float From, float To) Far => (0f, _loop.Length + FarOverlap);

    public float LevelAt(float x, float z) => Look(new Vector2(x, z)).Level;

    public float FarLevelAt(float x, float z)
    {
        float place = z / FarStep % (_farLevels.Length - 1);
        int i = (int)place;
        return float.Lerp(_farLevels[i], _farLevels[i + 1], place - i);
    }

    public float HeightAt(float x, float z)
    {
        var place = new Vector2(x, z);
        (float level, float highest, Spot nearest) = Look(place);
        float away = nearest.DistanceTo(place);
        float behind = Numbers.SmoothStep((away - 4f) / 14f);
        float height = (_view.IsLevel ? _lowest : level) - float.Lerp(_view.Drop + _view.Dip, _view.Drop, behind)
            + _view.Roll * float.Lerp(0.4f, 1f, behind) * _view.RollAt(x, z) + MathF.Max(0f, away - 40f) * _view.Rise;
        if (!_view.IsLevel && !_view.IsCarried && nearest.SideOf(place) < 0f) height = MathF.Max(height, nearest.Height - SlopeTop - SlopeDepth * _view.Drop * Numbers.SmoothStep((away - 4f) / SlopeLength));
        foreach (LandPit pit in _view.Sea == 0f ? _view.Pits : [])
        {
            (float beside, float end) = Measure(pit, x, z);
            height = LandFloor.Dig(pit, height, MathF.Max(beside, end), 0f, _view.Flood > 0f, nearest.SideOf(place) > (_view.IsCarried ? -Underside : 0f));
        }

        return MathF.Max(_seaLevel, MathF.Min(height, highest));
    }

    public float TrackAt(float x, float z) => FindNearest(x, z).Height;

    public bool IsInPit(float x, float z) => _view.Pits.Exists(pit =>
    {
        (float beside, float end) = Measure(pit, x, z);
        return MathF.Max(beside, end) < LandFloor.BankLength * 0.7f;
    });

    /// <summary>There the far row has begun.</summary>
    public bool IsHidden(float x, float z) => _loop.DistanceTo(new Vector2(x, z)) > -LandView.Back + 2f;

    public float DistanceTo(float x, float z) => FindNearest(x, z).DistanceTo(new Vector2(x, z));

    public float PlaceOf(float x, float z) => FindNearest(x, z).Z;

    public float HeadingAt(float x, float z) => _route.GetHeading(FindNearest(x, z).Z);

    public IEnumerable<(float X, float Z)> Scatter(LandCrop crop, RandomSource random, float from, float to)
    {
        float depth = crop.Away.Y - crop.Away.X;
        float most = crop.Count * 0.01f / depth * MostDensity;
        for (int i = (int)(most * (to - from) * (Across.To - Across.From)); i > 0; i--)
        {
            (float x, float z, float chance) = (random.Between(Across.From, Across.To), random.Between(from, to), random.Fraction());
            float away = DistanceTo(x, z);
            float share = MathF.Max(0.01f, (away - crop.Away.X) / depth);
            if (away < crop.Away.X * SlopeShare || share > 1f || !IsSeen(x, z)) continue;

            // As many at each distance as behind a straight track.
            if (chance * MostDensity < MathF.Pow(share, 1f / LandCrop.Nearness - 1f) / LandCrop.Nearness) yield return (x, z);
        }
    }

    public Vector3 LayFar(Vector3 planned) => _loop.Lay(planned);

    public LandFrame? GetFarFrame(float z) => new LandFrame(_loop.Lay(new Vector3(0f, 0f, z)), z, _loop.GetHeading(z));

    public LandFrame? GetFrame(float z) => new LandFrame(_route.Lay(new Vector3(0f, 0f, z)), z, _route.GetHeading(z));

    public IEnumerable<(Vector3 Before, Vector3 Behind)> FindShores(LandPit pit)
    {
        LandFrame frame = GetFrame((pit.From + pit.To) * 0.5f)!.Value;
        float reach = PondReach + LandFloor.BankLength;
        for (float x = -reach; x <= reach; x += Step) yield return (Lay(x, -1), Lay(x, 1));

        Vector3 Lay(float x, int side) => frame.Lay(new Vector3(x, pit.Floor, _plan.ShoreOf(pit, x, side)));
    }

    public bool IsSeen(float x, float z)
    {
        const float view = 60f;
        var place = new Vector2(x, z);
        bool isSeen = false;
        foreach (ref readonly Spot spot in _spots.AsSpan())
        {
            (float side, float along) = (spot.SideOf(place), MathF.Abs(spot.AlongTo(place - spot.Place)));
            if (side > 0f && side + along < CameraSide) return false;
            isSeen |= side < 0f && along < view;
        }

        return isSeen;
    }

    /// <summary>What the land's height is measured from at a place, how high it may be there, and the nearest part of the track.</summary>
    private (float Level, float Highest, Spot Nearest) Look(Vector2 place)
    {
        (float sum, float weights, float highest) = (0f, 0f, float.PositiveInfinity);
        (float least, int nearest) = (float.PositiveInfinity, 0);
        for (int i = 0; i < _spots.Length; i++)
        {
            ref readonly Spot spot = ref _spots[i];
            float away = spot.DistanceTo(place);
            float weight = 1f / ((away * away + 40f) * (away * away + 40f));
            sum += weight * float.Lerp(spot.Near, spot.Far, LandFloor.ShareOfFar(away));
            weights += weight;

            // Before a track one sees its cliff, whatever lies behind another part of it.
            (float free, float below) = spot.SideOf(place) > 0f ? (CameraSide, MathF.Min(_view.Drop, CliffInView)) : (4f, LandFloor.TrackMargin);
            highest = MathF.Min(highest, spot.Height - below + MathF.Max(0f, away - free) * LandFloor.BankSlope);
            if (away < least) (least, nearest) = (away, i);
        }

        return (sum / weights, highest, _spots[nearest]);
    }

    private Spot FindNearest(float x, float z)
    {
        var place = new Vector2(x, z);
        Spot nearest = _spots[0];
        foreach (ref readonly Spot spot in _spots.AsSpan())
        {
            if (Vector2.DistanceSquared(spot.Place, place) < Vector2.DistanceSquared(nearest.Place, place)) nearest = spot;
        }

        return nearest;
    }

    /// <summary>Metres from where the banks of a pit begin to rise, along the track and away from it. Pits lie straight across.</summary>
    private (float Beside, float End) Measure(LandPit pit, float x, float z)
    {
        float middle = (pit.From + pit.To) * 0.5f;
        LandFrame frame = GetFrame(middle)!.Value;
        Vector3 off = (new Vector3(x, frame.Origin.Y, z) - frame.Origin).TurnAboutUp(-frame.Heading);
        return (LandFloor.Beside(pit, off.X, middle + off.Z), MathF.Abs(off.X) - PondReach);
    }

    /// <summary>A place of the track.</summary>
    /// <param name="Right">Towards the camera, of length 1.</param>
    /// <param name="Z">Metres from the start.</param>
    /// <param name="Near">What the land's height is measured from next to it, and at the far row.</param>
    private readonly record struct Spot(Vector2 Place, Vector2 Right, float Z, float Height, float Near, float Far)
    {
        /// <summary>From the piece of track around it.</summary>
        public float DistanceTo(Vector2 place)
        {
            Vector2 off = place - Place;
            float side = Vector2.Dot(off, Right), along = MathF.Max(0f, MathF.Abs(AlongTo(off)) - Step * 0.5f);
            return MathF.Sqrt(side * side + along * along);
        }

        /// <summary>Metres to the right of the track; below 0 lies what the camera looks at.</summary>
        public float SideOf(Vector2 place) => Vector2.Dot(place - Place, Right);

        /// <summary>Metres ahead along the track.</summary>
        public float AlongTo(Vector2 off) => off.Y * Right.X - off.X * Right.Y;
    }
}
