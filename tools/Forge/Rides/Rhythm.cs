using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>
/// What moves in time on the way, as somebody knows it who has watched it for a while: whether he gets through if he goes now, and where he
/// waits otherwise.
/// </summary>
public sealed class Rhythm
{
    /// <summary>Metres before it in which he thinks of it.</summary>
    private const float Notice = 20f;

    /// <summary>Metres from the bike's middle to its ends.</summary>
    private const float HalfLength = 1.1f;

    private const float HalfWidth = 0.5f;

    private const float WheelPlace = 0.68f;

    /// <summary>Metres above the way that bike and rider need.</summary>
    private const float Room = 2.1f;

    /// <summary>Metres that wheels roll over, up or down.</summary>
    private const float Step = 0.3f;

    /// <summary>Metres between two places that are looked at.</summary>
    private const float Stride = 0.25f;

    /// <summary>Seconds between two moments that are looked at.</summary>
    private const float Moment = 0.05f;

    private readonly RiddenLevel _level;
    private readonly MovingPlatform _platform;
    private readonly List<(Transform Thing, Vector3 Position, Quaternion Rotation)> _places = [];
    private readonly Dictionary<Transform, List<Box>> _boxes = [];
    private readonly float _from;

    /// <summary>The way's height at each stride; between the edges of a pit it is where decks have to lie.</summary>
    private readonly float[] _heights;

    private readonly bool[] _isPit;
    private bool[]? _isShelter;
    private bool _wasMoving;

    private Rhythm(RiddenLevel level, MovingPlatform platform)
    {
        (_level, _platform) = (level, platform);
        (float from, float to) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (Transform thing in platform.StartTransformArray.OfType<Transform>())
        {
            List<Box> boxes = _boxes[thing] = [.. thing.Object.GetAllInChildren<BoxCollider>().Where(IsFelt).Select(box => new Box(thing, box))];
            float reach = boxes.Max(static box => box.Reach);
            foreach (Transform place in (Transform[])[thing, platform.EndTransformArray[Array.IndexOf(platform.StartTransformArray, thing)]!])
            {
                float z = level.Straighten(place.Position).Z;
                (from, to) = (MathF.Min(from, z - reach), MathF.Max(to, z + reach));
            }
        }

        (_from, To) = (from - HalfLength, to + HalfLength);
        (_heights, _isPit) = MeasureWay();
    }

    /// <summary>Metres along z where it is over.</summary>
    public float To { get; }

    private bool IsMoving
    {
        get
        {
            _platform.Foresee(0f, _places);
            (Vector3, Quaternion)[] now = [.. _places.Select(static place => (place.Position, place.Rotation))];
            _platform.Foresee(0.7f, _places);
            return _places.Where((place, i) => (place.Position, place.Rotation) != now[i]).Any();
        }
    }

    /// <summary>All that a level has.</summary>
    public static List<Rhythm> FindAll(RiddenLevel level) =>
        [.. level.World.Scenes.GetAll<MovingPlatform>().Where(static each => each is { ShouldUsePhysics: true, TimePeriodArray.Length: > 0 }).Select(each => new Rhythm(level, each))];

    /// <summary>Whether the rider should heed it here.</summary>
    public bool IsNear(float z) => z > _from - Notice && z < To;

    /// <summary>The first place where somebody who sets off now would be hit or would fall; nothing if he gets through.</summary>
    /// <param name="z">Where he is, in metres from the start.</param>
    /// <param name="speed">In m/s, now.</param>
    /// <param name="wanted">In m/s, as soon as he has got there.</param>
    /// <param name="end">Metres from the start where it is enough.</param>
    public float? FindTrouble(float z, float speed, float wanted, float end)
    {
        // He doesn't know exactly how well he gets away.
        const float slow = 0.9f, fast = 1.2f;
        float? first = FindTrouble(z, speed, wanted, end, slow);
        if (speed >= wanted) return first;
        float? other = FindTrouble(z, speed, wanted, end, fast);
        return first < other || other is null ? first : other;
    }

    /// <param name="strength">1 is a stock bike.</param>
    private float? FindTrouble(float z, float speed, float wanted, float end, float strength)
    {
        const float acceleration = 16f, fading = 0.5f, braking = 10f, patience = 6f;
        for (float time = 0f; time < patience && z < end; time += Moment)
        {
            if (z > _from)
            {
                _platform.Foresee(time, _places);
                if (!IsFree(z)) return z;
            }

            float gain = strength * MathF.Max(1f, acceleration - fading * speed);
            speed = speed < wanted ? MathF.Min(wanted, speed + gain * Moment) : MathF.Max(wanted, speed - braking * Moment);
            z += speed * Moment;
        }

        return null;
    }

    /// <summary>The last place before another one where nothing ever comes; where it begins if there is none.</summary>
    public float FindShelter(float before)
    {
        if (_isShelter is null || IsMoving != _wasMoving)
        {
            // As long as it stands still, that may change.
            _wasMoving = IsMoving;
            _isShelter = [.. Enumerable.Range(0, _heights.Length).Select(i => IsShelter(_from + i * Stride))];
        }

        for (int i = GetIndex(before); i >= 0; i--)
        {
            if (_isShelter[i]) return _from + i * Stride;
        }

        return _from - Stride;
    }

    private bool IsShelter(float z)
    {
        const float longest = 8f, play = 0.4f;
        for (float time = 0f; time < longest; time += 2f * Moment)
        {
            _platform.Foresee(time, _places);
            if (!IsFree(z - play) || !IsFree(z + play)) return false;
        }

        return true;
    }

    private bool IsFree(float z) =>
        HasRoom(z, Room) && HasRoom(z - HalfLength, 0.8f) && HasRoom(z + HalfLength, 0.8f) && IsWheelCarried(z - WheelPlace) && IsWheelCarried(z + WheelPlace);

    private bool HasRoom(float z, float height)
    {
        float way = HeightAt(z);
        foreach ((Transform thing, Vector3 position, Quaternion rotation) in _places)
        {
            foreach (Box box in _boxes[thing])
            {
                for (int side = -1; side <= 1; side++)
                {
                    if (box.Cut(_level.Lay(new Vector3(side * HalfWidth, 0f, z)), position, rotation) is { } span && span.Top > way + Step && span.Bottom < way + height) return false;
                }
            }
        }

        return true;
    }

    /// <summary>Wheels don't notice the joint between two decks.</summary>
    private bool IsWheelCarried(float z)
    {
        const float joint = 0.1f;
        return IsCarried(z - joint) || IsCarried(z + joint);
    }

    private bool IsCarried(float z)
    {
        if (!_isPit[GetIndex(z)]) return true;
        float way = HeightAt(z);
        foreach ((Transform thing, Vector3 position, Quaternion rotation) in _places)
        {
            foreach (Box box in _boxes[thing])
            {
                if (box.Cut(_level.Lay(new Vector3(0f, 0f, z)), position, rotation) is { } span && MathF.Abs(span.Top - way) < Step) return true;
            }
        }

        return false;
    }

    private float HeightAt(float z) => _heights[GetIndex(z)];

    private int GetIndex(float z) => Math.Clamp((int)MathF.Round((z - _from) / Stride), 0, _heights.Length - 1);

    /// <summary>Looks at what doesn't move.</summary>
    private (float[] Heights, bool[] IsPit) MeasureWay()
    {
        const float eye = 60f, deepest = 1f;
        int count = (int)((To - _from) / Stride) + 2;
        (float[] heights, bool[] isPit) = (new float[count], new bool[count]);
        int still = Layers.WheelMask & ~LayerMask.Of(Layers.PhysicsMovingPlatform);
        float height = _level.BikePlace.Y;
        int last = 0;
        for (int i = 0; i < count; i++)
        {
            Vector3 above = _level.Lay(new Vector3(0f, height + (i == 0 ? eye : 3f), _from + i * Stride));
            bool isThere = _level.World.Physics.RayCast(above, -Vector3.UnitY, 2f * eye, out RayHit hit, still);
            isPit[i] = i > 0 && (!isThere || hit.Point.Y < height - deepest);
            if (isPit[i]) continue;
            heights[i] = height = hit.Point.Y;
            for (int pit = last + 1; pit < i; pit++) heights[pit] = heights[last] + (height - heights[last]) * (pit - last) / (i - last);
            last = i;
        }

        for (int i = last + 1; i < count; i++) heights[i] = height;
        return (heights, isPit);
    }

    private static bool IsFelt(BoxCollider box) => !box.IsTrigger || box.Object.Tag is Tags.KillZone or Tags.Deadly;

    /// <summary>A box on something that moves, as seen from that.</summary>
    private readonly struct Box
    {
        private readonly Vector3 _centre;
        private readonly Quaternion _rotation;
        private readonly Vector3 _half;

        public Box(Transform thing, BoxCollider box)
        {
            Quaternion toThing = Quaternion.Conjugate(thing.Rotation);
            _centre = Vector3.Transform(box.Transform.ToWorldPoint(box.Centre) - thing.Position, toThing);
            _rotation = toThing * box.Transform.Rotation;
            _half = Vector3.Abs(box.Size * box.Transform.Scale) / 2f;
        }

        /// <summary>Metres from the thing's origin that it reaches at most.</summary>
        public float Reach => _centre.Length() + _half.Length();

        /// <summary>From where to where an upright line runs through it, if the thing stands there.</summary>
        public (float Bottom, float Top)? Cut(Vector3 line, Vector3 position, Quaternion rotation)
        {
            Quaternion own = Quaternion.Conjugate(rotation * _rotation);
            Vector3 start = Vector3.Transform(line - position - Vector3.Transform(_centre, rotation), own), way = Vector3.Transform(Vector3.UnitY, own);
            (float bottom, float top) = (float.NegativeInfinity, float.PositiveInfinity);
            for (int axis = 0; axis < 3; axis++)
            {
                if (MathF.Abs(way[axis]) < 1e-5f)
                {
                    if (MathF.Abs(start[axis]) > _half[axis]) return null;
                    continue;
                }

                float a = (-_half[axis] - start[axis]) / way[axis], b = (_half[axis] - start[axis]) / way[axis];
                (bottom, top) = (MathF.Max(bottom, MathF.Min(a, b)), MathF.Min(top, MathF.Max(a, b)));
            }

            return bottom < top ? (line.Y + bottom, line.Y + top) : null;
        }
    }
}
