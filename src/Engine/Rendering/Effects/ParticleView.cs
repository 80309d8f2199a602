using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>How an eye sees the particles of a system: works out their places, turns and sizes in the world.</summary>
internal readonly struct ParticleView
{
    /// <summary>How much of its light a tumbling sheet loses when it is seen from its edge.</summary>
    private const float EdgeShade = 0.6f;

    private readonly ParticleSystem _system;
    private readonly bool _isSheet;
    private readonly ParticleFacing _facing;
    private readonly float _stretch;
    private readonly float _pull;
    private readonly float _zoom;
    private readonly Matrix4x4 _toWorld;
    private readonly Vector3 _eye;
    private readonly Vector3 _right;
    private readonly Vector3 _up;
    private readonly Vector3 _ahead;
    private readonly Quaternion _turn;
    private readonly Vector3 _drift;

    public ParticleView(ParticleRenderer renderer, ParticleSystem system, in Matrix4x4 eye)
    {
        _system = system;
        _facing = renderer.Facing;
        _isSheet = renderer.Mesh is null;
        _stretch = renderer.Stretch;
        _pull = renderer.Pull;
        _toWorld = system.ToWorld;
        _zoom = system.IsLocal ? system.Zoom : 1f;
        _turn = system.IsLocal || _facing == ParticleFacing.Ground ? system.Transform.Rotation : Quaternion.Identity;
        _drift = system.DriftInWorld;
        _eye = eye.Translation;

        bool isFlat = _facing == ParticleFacing.Ground;
        _right = isFlat ? Vector3.Transform(Vector3.UnitX, _turn) : new Vector3(eye.M11, eye.M12, eye.M13).ToDirection();
        _up = isFlat ? Vector3.Transform(Vector3.UnitZ, _turn) : new Vector3(eye.M21, eye.M22, eye.M23).ToDirection();
        _ahead = Vector3.Cross(_right, _up);
    }

    /// <summary>For interfaces, which are seen along z from everywhere.</summary>
    public ParticleView(ParticleRenderer renderer, ParticleSystem system)
        : this(renderer, system, Matrix4x4.Identity) => _pull = 0f;

    public ReadOnlySpan<Particle> Particles => _system.Particles;

    public MeshCopy Show(in Particle particle)
    {
        (Vector3 size, Vector4 colour) = _system.LookOf(particle);
        size *= _zoom;
        Vector3 place = Vector3.Transform(particle.Place, _toWorld);
        if (_pull > 0f) PullNearer(ref place, ref size);
        return _facing switch
        {
            ParticleFacing.Free => ShowFree(particle, place, size, colour),
            ParticleFacing.Flight => ShowFlight(particle, place, size, colour),
            _ => ShowTurned(particle.Angle, place, size, colour),
        };
    }

    /// <summary>Moves it towards the eye and shrinks it as much, so that it looks the same but lies in front of more.</summary>
    private void PullNearer(ref Vector3 place, ref Vector3 size)
    {
        Vector3 toEye = _eye - place;
        float share = MathF.Min(0.5f, _pull / MathF.Max(0.01f, toEye.Length()));
        place += toEye * share;
        size *= 1f - share;
    }

    private MeshCopy ShowTurned(float angle, Vector3 place, Vector3 size, Vector4 colour)
    {
        (float sine, float cosine) = MathF.SinCos(angle);
        Vector3 right = _right * cosine + _up * sine;
        Vector3 up = _up * cosine - _right * sine;
        return MeshCopy.At(place, right * size.X, up * size.Y, _ahead * size.Z, colour);
    }

    private MeshCopy ShowFlight(in Particle particle, Vector3 place, Vector3 size, Vector4 colour)
    {
        Vector3 velocity = Vector3.TransformNormal(particle.Velocity, _toWorld) + _drift;

        // A sheet that flies at the eye would only show its edge, so it lies flat to the eye and just its stretch has depth.
        Vector3 along = (_isSheet ? velocity - _ahead * Vector3.Dot(velocity, _ahead) : velocity).ToDirection();
        Vector3 across = Vector3.Cross(_ahead, along).ToDirection();
        if (across == Vector3.Zero) return ShowTurned(particle.Angle, place, size, colour);
        return MeshCopy.At(place, along * size.X + velocity * _stretch, across * size.Y, Vector3.Cross(along, across) * size.Z, colour);
    }

    private MeshCopy ShowFree(in Particle particle, Vector3 place, Vector3 size, Vector4 colour)
    {
        Quaternion own = particle.Axis == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(particle.Axis, particle.Angle);
        Matrix4x4 axes = Matrix4x4.CreateFromQuaternion(_turn * own);
        if (_isSheet) colour = Shade(colour, new Vector3(axes.M31, axes.M32, axes.M33));
        return MeshCopy.At(
            place,
            new Vector3(axes.M11, axes.M12, axes.M13) * size.X,
            new Vector3(axes.M21, axes.M22, axes.M23) * size.Y,
            new Vector3(axes.M31, axes.M32, axes.M33) * size.Z,
            colour);
    }

    /// <summary>Sheets shine by themselves; this lets them glitter as they tumble.</summary>
    private Vector4 Shade(Vector4 colour, Vector3 normal)
    {
        float light = 1f - EdgeShade * (1f - MathF.Abs(Vector3.Dot(normal, _ahead)));
        return colour * new Vector4(light, light, light, 1f);
    }
}
