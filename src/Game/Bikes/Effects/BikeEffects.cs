using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Effects;

/// <summary>What a bike blows and throws up: exhaust, dust behind its wheels, and puffs where they land.</summary>
public sealed partial class BikeEffects : Component
{
    private BikeController? _bike;
    private Wheel[] _wheels = [];

    protected override void OnWake()
    {
        if (!_isExhaustSpawned) SpawnExhaust();
        SpawnLandingDust();
    }

    protected override void OnStart()
    {
        _bike = Object.Get<BikeController>();
        _wheels = [.. (Object.Parent ?? Object).GetAllInChildren<Wheel>(includeInactive: true)];
        InitializeDustEffects();

        // A new bike doesn't land, it is put there.
        Array.Fill(_lastTimeTireOnGround, World.Clock.Time);
    }

    protected override void OnFrame()
    {
        if (_bike is null) return;
        UpdateLandingDust(_bike);
        UpdateDust(_bike);
        UpdateExhaustEffect(_bike);
    }

    private static SceneObject Spawn(Template template, Transform anchor, bool isActive)
    {
        SceneObject effect = template.Instantiate(anchor.Object, isActive);
        effect.Transform.SetLocalPose(default, System.Numerics.Quaternion.Identity);
        effect.Transform.LocalScale = System.Numerics.Vector3.One;
        return effect;
    }

    /// <summary>Effects begin anew when they are switched off and on.</summary>
    private static void Restart(SceneObject effect)
    {
        effect.IsActiveItself = false;
        effect.IsActiveItself = true;
    }
}
