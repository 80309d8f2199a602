/*
 * Raises dust behind rolling wheels and a puff when a wheel lands after long air time.
 * InitializeDustEffects finds the level's theme and hands it to SetDustByTheme, which makes the
 * wheel dust and paints both kinds. UpdateDust and UpdateLandingDust then read the bike's state to
 * drive them. SpawnLandingDust has to run before the painting, or the puffs keep their template's
 * colours until the theme is set again.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Bikes.Effects;

/// <content>Dust in the colours of the land.</content>
public sealed partial class BikeEffects
{
    /// <summary>Metres per second beyond which wheels raise dust.</summary>
    private const float SlowestDust = 5f;

    public Template? landingDustPrefab;
    public Transform? frontLandingDustAnchor;
    public Transform? rearLandingDustAnchor;

    /// <summary>Seconds in the air after which a wheel lands with a puff.</summary>
    public float TireOnAirTimeToTriggerLandingDust = 5f;

    public Template? DustParticleEffect;

    /// <summary>Grains per second behind each wheel.</summary>
    public float DustRate = 40f;

    private readonly ParticleSystem?[] _dustParticles = new ParticleSystem?[2];
    /// <summary>
    /// Index 0 is the front puff and 1 the rear, as in _lastTimeTireOnGround. An entry stays null
    /// without a template or anchor.
    /// </summary>
    private readonly SceneObject?[] _landingDusts = new SceneObject?[2];
    private readonly double[] _lastTimeTireOnGround = new double[2];
    private bool _isDustEnabled;

    public void SetDustByTheme(Theme theme)
    {
        DustEffectSO.DustEffectParameters parameters = GameData.Instance?.GetDustParameters(theme) ?? new DustEffectSO.DustEffectParameters();
        _isDustEnabled = parameters.IsDustEnabled;
        // Wheel dust left from an earlier theme isn't destroyed here; UpdateDust sets its rate to
        // 0 while dust is disabled.
        if (!_isDustEnabled || DustParticleEffect is null) return;
        for (int i = 0; i < _dustParticles.Length; i++)
        {
            // Made once per wheel; a later change of theme repaints the same system.
            _dustParticles[i] ??= DustParticleEffect.Instantiate(Object).Get<ParticleSystem>();
            Paint(_dustParticles[i], parameters);
            Paint(_landingDusts[i]?.Get<ParticleSystem>(), parameters);
        }
    }

    private static void Paint(ParticleSystem? dust, DustEffectSO.DustEffectParameters parameters)
    {
        if (dust is null) return;
        dust.StartColour = new Gradient(new GradientKey(0f, parameters.DustColor1), new GradientKey(1f, parameters.DustColor2));
        if (parameters.DustMaterial is { } material) dust.Object.Get<ParticleRenderer>()?.Material = material;
    }

    private void InitializeDustEffects()
    {
        Theme theme = FindTheme();
        if (theme != Theme.None) SetDustByTheme(theme);
    }

    /// <summary>
    /// Test levels carry their theme on a parent object, while others are looked up by level id.
    /// None means that no theme was found, and dust then stays as it is.
    /// </summary>
    private Theme FindTheme()
    {
        if (LevelController.Instance is not { } run) return Theme.None;
        bool isTestLevel = run.DEBUG_TESTAUSTILA || run.CHEAT_IS_TEST_LEVEL;
        if (isTestLevel) return Object.GetInParents<LevelMetaData>()?.Theme ?? Theme.None;
        return LevelDataManager.Instance?.GetTheme(run.LevelID) ?? Theme.None;
    }

    private void SpawnLandingDust()
    {
        if (landingDustPrefab is null) return;
        if (frontLandingDustAnchor is not null) _landingDusts[0] = Spawn(landingDustPrefab, frontLandingDustAnchor, isActive: false);
        if (rearLandingDustAnchor is not null) _landingDusts[1] = Spawn(landingDustPrefab, rearLandingDustAnchor, isActive: false);
    }

    private void UpdateLandingDust(BikeController bike)
    {
        UpdateLandingDust(0, bike.IsFrontWheelOnGround);
        UpdateLandingDust(1, bike.IsRearOnGround);
    }

    private void UpdateLandingDust(int tire, bool isOnGround)
    {
        if (!isOnGround) return;
        double now = World.Clock.Time;
        // The time is renewed on each call with ground contact, so the gap is the time in the air.
        // With a limit of 5 and last contact at 10.0, touching down at 14.9 gives nothing and at
        // 15.1 a puff.
        if (now > _lastTimeTireOnGround[tire] + TireOnAirTimeToTriggerLandingDust && _landingDusts[tire] is { } dust) Restart(dust);
        _lastTimeTireOnGround[tire] = now;
    }

    private void UpdateDust(BikeController bike)
    {
        for (int i = 0; i < _dustParticles.Length && i < _wheels.Length; i++)
        {
            if (_dustParticles[i] is not { } dust) continue;
            bool isRaised = _isDustEnabled && _wheels[i].IsOnGround && GetSpeed(bike) > SlowestDust;
            dust.Rate = isRaised ? DustRate : 0f;
            // In the air the emitter stays at the last contact point, with its rate at 0.
            if (_wheels[i].IsOnGround) dust.Transform.Position = _wheels[i].GroundPoint;
        }
    }

    /// <summary>
    /// On a moving platform half the relative speed counts: 12 gives 6 and raises dust, 10 gives 5
    /// and doesn't, as the limit must be exceeded.
    /// </summary>
    private static float GetSpeed(BikeController bike) =>
        bike.IsOnMovingPhysicsPlatform ? bike.RelativeMovingPlatformSpeed * 0.5f : bike.Velocity.Length();
}
