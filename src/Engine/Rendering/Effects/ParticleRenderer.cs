using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>Shows the particles of the system on its object with a single call: as soft sheets, or as copies of a mesh.</summary>
public sealed class ParticleRenderer : Drawable
{
    public Material? Material;

    /// <summary>A mesh one metre long; none for a sheet that the material's picture fills.</summary>
    public Mesh? Mesh;

    public ParticleFacing Facing;

    /// <summary>For those that face their flight: how many seconds of their way they are long, beyond their size.</summary>
    public float Stretch = 0.05f;

    /// <summary>In metres: how far towards the camera they are seen, so that the ground doesn't cut through soft sheets.</summary>
    public float Pull;

    private ParticleSystem? _system;

    public ParticleRenderer() => CastsShadows = false;

    public override Bounds WorldBounds
    {
        get
        {
            if (Particles is not { Count: > 0 } system) return Bounds.Empty;
            float reach = system.LargestSize + (Facing == ParticleFacing.Flight ? system.LargestSpeed * Stretch : 0f);
            return system.Room.Grow(reach + Pull);
        }
    }

    /// <summary>Whose particles it shows.</summary>
    public ParticleSystem? Particles => _system ??= Object.Get<ParticleSystem>();

    protected internal override void OnEnabled()
    {
        if (Object.GetInParents<IParticleCanvas>() is null) base.OnEnabled();
    }

    protected internal override void Draw(DrawList list)
    {
        if (Particles is not { Count: > 0 } system || Material is null || Mesh is { IsDestroyed: true }) return;
        Mesh mesh = Mesh ?? Sheet.Mesh;
        Span<MeshCopy> copies = list.AddCopies(this, mesh, 0, Material, system.Room.Centre, system.Count);
        Pose(new ParticleView(this, system, list.CameraToWorld), copies);
        for (int i = 1; i < mesh.SubMeshes.Count; i++) copies.CopyTo(list.AddCopies(this, mesh, i, Material, system.Room.Centre, system.Count));
    }

    private static void Pose(in ParticleView view, Span<MeshCopy> copies)
    {
        ReadOnlySpan<Particle> particles = view.Particles;
        for (int i = 0; i < copies.Length; i++) copies[i] = view.Show(particles[i]);
    }
}
