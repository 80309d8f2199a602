using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>
/// Throws out many small things that fly, change and vanish. A <see cref="ParticleRenderer"/> beside it shows them.
/// Switching its object off and on begins anew. The object's scale enlarges all of it, speeds included.
/// </summary>
public sealed partial class ParticleSystem : Component
{
    /// <summary>In seconds: how long a round throws out particles.</summary>
    public float Duration = 5f;

    /// <summary>One round follows the other.</summary>
    public bool IsLooping = true;

    /// <summary>Begins as if it had run a whole round already.</summary>
    public bool IsPrewarmed;

    /// <summary>Plays as soon as its object is switched on.</summary>
    public bool PlaysAtOnce = true;

    /// <summary>Its own time: 1 is normal.</summary>
    public float SimulationSpeed = 1f;

    /// <summary>Goes on while game time is slowed or stopped, as menus do.</summary>
    public bool IsInRealTime;

    /// <summary>What flies moves along with the object; otherwise it stays behind in the world.</summary>
    public bool IsLocal;

    /// <summary>No more than this many fly at a time.</summary>
    public int MostParticles = 1000;

    public ParticleEnding AtEnd;

    /// <summary>Particles per second, over a round.</summary>
    public VariedNumber Rate = 10f;

    public List<ParticleBurst> Bursts = [];

    public EmitterShape Shape = new();

    /// <summary>In seconds.</summary>
    public VariedNumber Lifetime = 2f;

    /// <summary>In metres per second.</summary>
    public VariedNumber StartSpeed = 2f;

    /// <summary>In metres.</summary>
    public VariedNumber StartSize = 0.2f;

    /// <summary>Width, height and depth as factors of the size.</summary>
    public Vector3 Proportions = Vector3.One;

    /// <summary>In degrees.</summary>
    public VariedNumber StartRotation;

    /// <summary>In degrees per second.</summary>
    public VariedNumber Spin;

    /// <summary>Each particle takes a colour from a random place of it.</summary>
    public Gradient StartColour = new(new GradientKey(0f, Colour.White));

    /// <summary>Multiplies the colour from birth (0) to death (1).</summary>
    public Gradient? ColourOverLife;

    /// <summary>Factor of the size from birth (0) to death (1).</summary>
    public Curve? SizeOverLife;

    /// <summary>Factor of the speed from birth (0) to death (1).</summary>
    public Curve? SpeedOverLife;

    /// <summary>Share of the world's gravity; below 0 they rise.</summary>
    public float Gravity;

    /// <summary>How quickly the air slows them down: the share of their speed that it takes at first, per second.</summary>
    public float Drag;

    /// <summary>Carries all of them along at once, in metres per second, by the object's own axes.</summary>
    public Vector3 Drift;

    /// <summary>What they fall on; none lets them fall for ever.</summary>
    public ParticleFloor? Floor;

    private readonly ParticleCloud _cloud = new();
    private readonly ColourCourse _colours = new();
    private RandomSource? _random;
    private bool _hasBegun;

    /// <summary>Raised when the last particle is gone, its own and those of all systems below its object.</summary>
    public event Action? Ended;

    /// <summary>From the call to play until it is stopped, or the last particle of a single round is gone.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Particles that fly now.</summary>
    public int Count => _cloud.Count;

    internal ReadOnlySpan<Particle> Particles => _cloud.Particles;

    /// <summary>From the particles' space to the world.</summary>
    internal Matrix4x4 ToWorld => IsLocal ? Transform.LocalToWorld : Matrix4x4.Identity;

    /// <summary>The longest side of its largest particle, in the world.</summary>
    internal float LargestSize => _cloud.LargestSize * LargestFactor(SizeOverLife) * (IsLocal ? Zoom : 1f);

    internal Vector3 DriftInWorld => Transform.ToWorldDirection(Drift) * Zoom;

    /// <summary>How quick its quickest particle is in the world.</summary>
    internal float LargestSpeed => _cloud.LargestSpeed * (IsLocal ? Zoom : 1f) + Drift.Length() * Zoom;

    /// <summary>The room of all its particles in the world, but for their size.</summary>
    internal Bounds Room => IsLocal ? _cloud.Room.Through(Transform.LocalToWorld) : _cloud.Room;

    /// <summary>How much its object is enlarged.</summary>
    internal float Zoom
    {
        get
        {
            Vector3 scale = Vector3.Abs(Transform.Scale);
            return MathF.Max(scale.X, scale.Y);
        }
    }

    /// <summary>Begins a round, here and in all systems below the object. What flies already flies on. Objects that are off stay so.</summary>
    public void Play()
    {
        Launch();
        TellBelow(Object, static system => system.Play());
    }

    /// <summary>Throws out no more, here and in all systems below the object.</summary>
    /// <param name="clears">Removes what still flies, too.</param>
    public void Stop(bool clears = false)
    {
        IsPlaying = false;
        if (clears) _cloud.Clear();
        TellBelow(Object, clears ? static system => system.Stop(clears: true) : static system => system.Stop());
    }

    /// <summary>Removes what flies, here and in all systems below the object. If it plays, it goes on.</summary>
    public void Clear()
    {
        _cloud.Clear();
        TellBelow(Object, static system => system.Clear());
    }

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce) Launch();
    }

    protected internal override void OnDisabled()
    {
        IsPlaying = _hasBegun = false;
        _cloud.Clear();
    }

    protected internal override void OnLateFrame()
    {
        if (!_hasBegun) return;
        Advance((IsInRealTime ? World.Clock.UnscaledFrameTime : World.Clock.FrameTime) * SimulationSpeed);
        if (IsPlaying && !IsLooping && _time >= Duration && Count == 0) IsPlaying = false;
        if (!IsPlaying && Count == 0 && !IsBusy(Object)) End();
    }

    /// <summary>How a particle looks at its age: its size along each axis, and its colour as amounts of light.</summary>
    internal (Vector3 Size, Vector4 Colour) LookOf(in Particle particle)
    {
        float progress = particle.Progress;
        Vector3 size = SizeOverLife is null ? particle.Size : particle.Size * SizeOverLife.At(progress);
        if (ColourOverLife is null) return (size, particle.Colour);
        _colours.Follow(ColourOverLife);
        return (size, particle.Colour * _colours.At(progress));
    }

    /// <summary>Hands a call on to the next systems below an object, which hand it on themselves.</summary>
    private static void TellBelow(SceneObject thing, Action<ParticleSystem> call)
    {
        for (int i = 0; i < thing.Children.Count; i++)
        {
            if (thing.Children[i].Get<ParticleSystem>() is { } system) call(system);
            else TellBelow(thing.Children[i], call);
        }
    }

    private static bool IsBusy(SceneObject thing)
    {
        if (thing.Get<ParticleSystem>() is { IsRunning: true } system && (system.IsPlaying || system.Count > 0)) return true;
        for (int i = 0; i < thing.Children.Count; i++)
        {
            if (IsBusy(thing.Children[i])) return true;
        }

        return false;
    }

    private static float LargestFactor(Curve? curve)
    {
        if (curve is null) return 1f;
        float most = 0f;
        for (int i = 0; i < curve.Keys.Count; i++) most = MathF.Max(most, curve.Keys[i].Value);
        return most;
    }

    private void Launch()
    {
        if (!IsRunning || (IsPlaying && IsLooping)) return;
        IsPlaying = _hasBegun = true;
        _isFresh = true;
    }

    private void End()
    {
        _hasBegun = false;
        Callbacks.Raise(Ended, this);
        if (AtEnd == ParticleEnding.SwitchOff) Object.IsActiveItself = false;
        else if (AtEnd == ParticleEnding.Destroy) Object.Destroy();
    }
}
