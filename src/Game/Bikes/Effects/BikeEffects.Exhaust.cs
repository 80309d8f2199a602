/*
 * Gives each outlet up to three effects: a burst when the gas is pressed, constant smoke, and one
 * that lasts while the gas is held. SpawnExhaust builds them from the bike's templates or a skin's
 * overrides, and UpdateExhaustEffect switches them when the gas changes. The gas state and the
 * garage flag outlive a respawn, so new effects start in the right state.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes.Effects;

/// <content>The exhaust: always a little smoke, more of it under gas, and a flame when the gas is pressed.</content>
public sealed partial class BikeEffects
{
    /// <summary>Seconds between two flames.</summary>
    private const double FlamePause = 1d;

    public Template? pressExhaustPrefab;
    public Template? constantExhaustPrefab;
    public Template? gasDownExhaustPrefab;

    /// <summary>The outlets. Effects blow along their z axis.</summary>
    public Transform?[] exhaustAnchors = [];

    private readonly List<SceneObject> _pressExhausts = [];
    private readonly List<SceneObject> _constantExhausts = [];
    private readonly List<SceneObject> _gasDownExhausts = [];
    private ExhaustOverrides? _exhaustOverrides;
    private bool _isExhaustSpawned;
    private bool _isConstantExhaustDisabled;
    private double _lastTimeExhaustFlamesShown;
    private bool _wasGasDown;

    public static Template? ResolveExhaustPrefab(Template? bikeDefault, ExhaustEffectOverride? exhaustOverride) =>
        exhaustOverride is null ? bikeDefault : exhaustOverride.Resolve(bikeDefault);

    /// <summary>For bikes that stand in a garage.</summary>
    public void DisableExhaustEffect()
    {
        // The flag keeps smoke off in later spawns too; the loop handles what is already there.
        _isConstantExhaustDisabled = true;
        foreach (SceneObject exhaust in _constantExhausts) exhaust.IsActiveItself = false;
    }

    /// <summary>Puts on what a skin blows out.</summary>
    public void SetExhaustOverrides(ExhaustOverrides? overrides)
    {
        // Must be set before spawning, which reads it. Null brings back the bike's own effects.
        _exhaustOverrides = overrides;
        SpawnExhaust();
    }

    /// <summary>What has to lean with the bike where only its looks lean.</summary>
    public Transform[] GetAllTiltingEffects() => [.. exhaustAnchors.OfType<Transform>()];

    /// <summary>
    /// Can be called again: old effects are destroyed first, so they are replaced and not doubled.
    /// </summary>
    public void SpawnExhaust()
    {
        _isExhaustSpawned = true;
        Clear(_pressExhausts);
        Clear(_constantExhausts);
        Clear(_gasDownExhausts);
        foreach (Transform? anchor in exhaustAnchors)
        {
            if (anchor is null)
            {
                D.LogError($"BikeEffects: null exhaust anchor on {Object.Name}", this);
                continue;
            }

            SpawnExhaustEffect(ResolveExhaustPrefab(pressExhaustPrefab, _exhaustOverrides?.Press), anchor, _pressExhausts, isActive: false);
            SpawnExhaustEffect(ResolveExhaustPrefab(constantExhaustPrefab, _exhaustOverrides?.Constant), anchor, _constantExhausts, !_isConstantExhaustDisabled);
            // Starts in the current gas state because UpdateExhaustEffect acts on changes alone.
            // Spawned inactive under held gas, it would stay off until the next press.
            SpawnExhaustEffect(ResolveExhaustPrefab(gasDownExhaustPrefab, _exhaustOverrides?.GasDown), anchor, _gasDownExhausts, _wasGasDown);
        }
    }

    private static void Clear(List<SceneObject> effects)
    {
        foreach (SceneObject effect in effects) effect.Destroy();
        // Destroyed objects must leave the list, or later switching would still reach them.
        effects.Clear();
    }

    private static void SpawnExhaustEffect(Template? template, Transform anchor, List<SceneObject> list, bool isActive)
    {
        if (template is not null) list.Add(Spawn(template, anchor, isActive));
    }

    private void UpdateExhaustEffect(BikeController bike)
    {
        bool isGasDown = bike.IsPressingGas;
        if (isGasDown == _wasGasDown) return;
        _wasGasDown = isGasDown;
        foreach (SceneObject exhaust in _gasDownExhausts) exhaust.IsActiveItself = isGasDown;

        double now = World.Clock.Time;
        // Counts from the last flame shown, not the last press. After a flame at 10.0, presses at
        // 10.8 and 11.0 give none, and one at 11.2 does.
        if (!isGasDown || now - _lastTimeExhaustFlamesShown <= FlamePause) return;
        _lastTimeExhaustFlamesShown = now;
        foreach (SceneObject exhaust in _pressExhausts) Restart(exhaust);
    }
}
