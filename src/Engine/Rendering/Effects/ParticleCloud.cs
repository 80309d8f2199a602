using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>All particles of a system, the oldest first. Their room is kept and used again.</summary>
internal sealed class ParticleCloud
{
    /// <summary>Share of its size by which a thing on the floor stands above it.</summary>
    private const float Lift = 0.3f;

    /// <summary>In metres: what is farther below the floor has fallen past it.</summary>
    private const float Depth = 0.5f;

    private Particle[] _particles = new Particle[16];
    private float _largestSpeedSquared;

    public int Count { get; private set; }

    public ReadOnlySpan<Particle> Particles => _particles.AsSpan(0, Count);

    /// <summary>Where they are, without their size.</summary>
    public Bounds Room { get; private set; } = Bounds.Empty;

    /// <summary>The longest side that any of them began with.</summary>
    public float LargestSize { get; private set; }

    public float LargestSpeed => MathF.Sqrt(_largestSpeedSquared);

    public void Add(in Particle particle)
    {
        if (Count == _particles.Length) Array.Resize(ref _particles, Count * 2);
        _particles[Count++] = particle;
        Include(particle);
    }

    public void Clear()
    {
        Count = 0;
        Room = Bounds.Empty;
        LargestSize = _largestSpeedSquared = 0f;
    }

    /// <summary>Moves all of them on and drops those whose time is over.</summary>
    public void Move(float seconds, in ParticleForces forces)
    {
        Vector3 fall = forces.Gravity * seconds;
        float kept = MathF.Exp(-forces.Drag * seconds);
        int old = Count;
        Clear();
        for (int i = 0; i < old; i++)
        {
            ref Particle particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime) continue;

            float pace = forces.Pace?.At(particle.Progress) ?? 1f;
            particle.Velocity = (particle.Velocity + fall) * kept;
            particle.Place += (particle.Velocity * pace + forces.Drift) * seconds;
            particle.Angle += particle.Spin * seconds;
            if (forces.Floor is not null) Land(ref particle, forces);

            // They keep their order, so that what lies over what never changes.
            if (Count != i) _particles[Count] = particle;
            Count++;
            Include(particle);
        }
    }

    private static void Land(ref Particle particle, in ParticleForces forces)
    {
        Vector3 fromMiddle = particle.Place - forces.FloorPlace;
        float height = Vector3.Dot(fromMiddle, forces.FloorUp) - particle.Size.Y * Lift;
        if (height >= 0f || height < -Depth || fromMiddle.LengthSquared() > forces.FloorReach * forces.FloorReach) return;
        particle.Place -= forces.FloorUp * height;
        float speed = Vector3.Dot(particle.Velocity, forces.FloorUp);
        if (speed >= 0f) return;

        float left = 1f - forces.Floor!.Friction;
        Vector3 along = particle.Velocity - forces.FloorUp * speed;
        particle.Velocity = along * left - forces.FloorUp * (speed * forces.Floor.Bounce);
        particle.Spin *= left;
    }

    private void Include(in Particle particle)
    {
        Room = Room.Include(particle.Place);
        LargestSize = MathF.Max(LargestSize, MathF.Max(particle.Size.X, MathF.Max(particle.Size.Y, particle.Size.Z)));
        _largestSpeedSquared = MathF.Max(_largestSpeedSquared, particle.Velocity.LengthSquared());
    }
}
