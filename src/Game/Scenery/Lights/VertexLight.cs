using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Lights;

/// <summary>
/// A lamp, window or fire whose glow lies on the <see cref="VertexLightTarget"/>s around it. It costs nothing while nothing
/// changes, and moving it shows only at the next change.
/// </summary>
public sealed class VertexLight : Component
{
    private const float Strongest = 1000f;

    public Colour LightColor = Colour.White;

    public float strength = 1f;

    /// <summary>In metres: no light beyond.</summary>
    public float radius = 5f;

    /// <summary>1 lets it fade evenly, more keeps it close to the lamp, 0 lights everything in reach alike.</summary>
    public float falloffPower = 2f;

    public LightShape shape;

    /// <summary>Adds its light to all targets.</summary>
    public void ApplyLight()
    {
        Vector3 forward = shape == LightShape.Hemisphere ? Transform.Up : Transform.Forward;
        List<VertexLightTarget> targets = VertexLightRegistry.Targets;
        for (int i = 0; i < targets.Count; i++)
        {
            if (!targets[i].IsDestroyed)
                targets[i].ApplyLight(Transform.Position, forward, MathF.Max(radius, 0.0001f), strength, MathF.Max(falloffPower, 0f), shape, LightColor);
        }
    }

    protected override void OnEnabled()
    {
        // One broken lamp would spoil the colours of all that it shines on.
        var values = new SafeNumbers(this);
        strength = values.Keep(nameof(strength), strength, -Strongest, Strongest);
        radius = values.Keep(nameof(radius), radius, 0f, float.MaxValue);
        falloffPower = values.Keep(nameof(falloffPower), falloffPower, 0f, float.MaxValue);
        values.Report();
        VertexLightRegistry.RegisterLight(this);
    }

    protected override void OnDisabled() => VertexLightRegistry.UnRegisterLight(this);

    public enum LightShape
    {
        Sphere = 0,

        /// <summary>Lights only what lies on the side that its up axis points to.</summary>
        Hemisphere = 1,
    }
}
