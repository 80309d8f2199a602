using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Rendering.Gpu;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>
/// Plays an effect in an interface: in its place among the other elements, flat, cut where they are cut, and in real time.
/// Effects of sheets serve interfaces and the world alike; meshes are left out.
/// </summary>
public class ParticleImage : Graphic, IParticleCanvas
{
    private static readonly Rectangle Whole = new(0f, 0f, 1f, 1f);
    private static readonly Rectangle Square = new(-0.5f, -0.5f, 1f, 1f);

    private readonly SceneObject _effect;
    private readonly List<ParticleSystem> _systems;

    /// <param name="effect">Its origin lies at the pivot.</param>
    public ParticleImage(Template effect)
        : base("particles")
    {
        _effect = effect.Create();
        _systems = [.. _effect.GetAllInChildren<ParticleSystem>(includeInactive: true)];
        foreach (ParticleSystem system in _systems) system.IsInRealTime = true;
        Particles = _systems.FirstOrDefault() ?? throw new ArgumentException($"{effect} has no particles.", nameof(effect));
        UnitsPerMetre = 100f;
        Children.Add(_effect);
    }

    /// <summary>The uppermost system of the effect.</summary>
    public ParticleSystem Particles { get; }

    /// <summary>Units of the interface that a metre of the effect takes.</summary>
    public float UnitsPerMetre
    {
        get => _effect.Transform.LocalScale.X;
        set => _effect.Transform.LocalScale = new Vector3(value);
    }

    /// <summary>Takes the place of all pictures, tinted as they are.</summary>
    public Icon? Icon { get; set; }

    public bool IsPlaying => Particles.IsPlaying;

    public void Play()
    {
        _effect.IsActiveItself = true;
        foreach (ParticleSystem system in _systems) system.PlaysAtOnce = true;
        Particles.Play();
    }

    /// <summary>Throws out no more, also when its screen is shown again.</summary>
    /// <param name="clears">Removes what still flies, too.</param>
    public void Stop(bool clears = false)
    {
        foreach (ParticleSystem system in _systems) system.PlaysAtOnce = false;
        Particles.Stop(clears);
    }

    public void Clear() => Particles.Clear();

    protected internal override void Paint(Painter painter) => Paint(painter, _effect);

    private void Paint(Painter painter, SceneObject part)
    {
        if (!part.IsActive) return;
        if (part.Get<ParticleRenderer>() is { IsRunning: true, Mesh: null, Particles: { Count: > 0 } system, Material: { } material } renderer)
            Paint(painter, new ParticleView(renderer, system), material);

        for (int i = 0; i < part.Children.Count; i++) Paint(painter, part.Children[i]);
    }

    /// <summary>A sheet that has next to no width. Its outline would be smoothed into a line across the screen.</summary>
    private static bool IsSeenFromEdge(in InstancePlace place)
    {
        var side = new Vector2(place.X.X, place.Y.X);
        var up = new Vector2(place.X.Y, place.Y.Y);
        return MathF.Abs(side.X * up.Y - side.Y * up.X) < 0.03f * MathF.Max(side.LengthSquared(), up.LengthSquared());
    }

    private void Paint(Painter painter, in ParticleView view, Material material)
    {
        painter.IsStill = false;
        foreach (ref readonly Particle particle in view.Particles)
        {
            (InstancePlace place, Vector4 light) = view.Show(particle);
            if (IsSeenFromEdge(place)) continue;
            painter.ToScreen = new Matrix4x4(place.X.X, place.Y.X, 0f, 0f, place.X.Y, place.Y.Y, 0f, 0f, 0f, 0f, 1f, 0f, place.X.W, place.Y.W, 0f, 1f);
            Colour tint = Colour.FromLinear(light) * Colour * material.Colour;
            if (Icon is not null) painter.Icon(Icon, Square, tint);
            else if (material.Texture is { IsDestroyed: false } texture) painter.Picture(texture, Square, Whole, tint);
            else painter.Shape(Square, Surfaces.Plain(tint, 0f));
        }
    }
}
