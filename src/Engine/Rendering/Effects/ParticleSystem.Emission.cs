using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

public sealed partial class ParticleSystem
{
    /// <summary>In seconds: fine enough for what nobody saw happen.</summary>
    private const float WarmingStep = 0.05f;

    /// <summary>The round has begun, and nothing of it has run yet.</summary>
    private bool _isFresh;

    /// <summary>Seconds since the round began, or since the first one.</summary>
    private float _time;

    /// <summary>The share of a particle that is still to come.</summary>
    private float _owed;

    private (Vector3 Place, Vector3 Up) _floor;

    /// <summary>Where the object was a frame ago.</summary>
    private Vector3 _formerPlace;

    private void Advance(float seconds)
    {
        // Only now it is sure where the object stands: whoever makes one moves it afterwards.
        if (_isFresh) BeginRound();
        Run(seconds);
        _formerPlace = Transform.Position;
    }

    private void BeginRound()
    {
        _isFresh = false;
        _time = _owed = 0f;
        _formerPlace = Transform.Position;
        if (Floor is not null) _floor = IsLocal ? (Vector3.Zero, Vector3.UnitY) : GroundFinder.Find(World.Physics, Transform);
        if (!IsPrewarmed || !IsLooping || Count > 0) return;
        for (float done = 0f; done < Duration; done += WarmingStep) Run(WarmingStep);
    }

    private void Run(float seconds)
    {
        if (Count > 0) Move(seconds);
        if (IsPlaying && seconds > 0f) Emit(seconds);
    }

    private void Move(float seconds)
    {
        Vector3 gravity = World.Physics.Gravity * Gravity;
        _cloud.Move(seconds, new ParticleForces
        {
            Gravity = IsLocal ? Transform.ToLocalDirection(gravity) : gravity * Zoom,
            Drift = IsLocal ? Drift : DriftInWorld,
            Drag = Drag,
            Pace = SpeedOverLife,
            Floor = Floor,
            FloorPlace = _floor.Place,
            FloorUp = _floor.Up,
            FloorReach = Floor is null ? 0f : Floor.Reach * (IsLocal ? 1f : Zoom),
        });
    }

    private void Emit(float seconds)
    {
        float from = _time;
        _time += seconds;
        float to = IsLooping ? _time : MathF.Min(_time, Duration);
        if (to <= from) return;

        _random ??= new RandomSource(Object.Id);
        float round = Duration > 0f ? from % Duration / Duration : 0f;
        for (int i = 0; i < Bursts.Count; i++)
        {
            if (IsDue(Bursts[i].Time, from, to)) Throw((int)MathF.Round(Bursts[i].Count.At(round, _random.Fraction())), round, 0f);
        }

        _owed += Rate.At(round, _random.Fraction()) * (to - from);
        int count = (int)_owed;
        _owed -= count;
        Throw(count, round, seconds);
    }

    private bool IsDue(float time, float from, float to)
    {
        if (IsLooping && Duration > 0f) time += MathF.Max(0f, MathF.Ceiling((from - time) / Duration)) * Duration;
        return time >= from && time < to;
    }

    /// <param name="round">Share of the round that is over.</param>
    /// <param name="span">Seconds over which they have come, one after the other.</param>
    private void Throw(int count, float round, float span)
    {
        for (int i = 0; i < count && Count < MostParticles; i++)
        {
            float late = (count - i - 0.5f) / count;
            Particle particle = Create(round);

            // A quick wheel leaves an even trail of dust, and not a puff each frame.
            if (!IsLocal && span > 0f) particle.Place += (_formerPlace - Transform.Position) * late;
            particle.Age = late * span;
            particle.Place += particle.Velocity * particle.Age;
            if (particle.Age < particle.Lifetime) _cloud.Add(particle);
        }
    }

    private Particle Create(float round)
    {
        RandomSource random = _random!;
        (Vector3 place, Vector3 way) = Shape.Pick(random);
        Vector3 velocity = way * StartSpeed.At(round, random.Fraction());
        Vector3 size = Proportions * StartSize.At(round, random.Fraction());
        return new Particle
        {
            Place = IsLocal ? place : Transform.ToWorldPoint(place),
            Velocity = IsLocal ? velocity : Transform.ToWorldDirection(velocity) * Zoom,
            Size = IsLocal ? size : size * Zoom,
            Colour = StartColour.At(random.Fraction()).ToLinear(),
            Axis = random.Direction(),
            Angle = StartRotation.At(round, random.Fraction()) * Rotations.ToRadians,
            Spin = Spin.At(round, random.Fraction()) * Rotations.ToRadians,
            Lifetime = MathF.Max(0.001f, Lifetime.At(round, random.Fraction())),
        };
    }
}
