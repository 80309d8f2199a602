/*
 * Changes a wheel's size, springs and state for challenges, and handles its contact with water.
 * The resizing and spring methods multiply the current values, so repeated calls add up. Water
 * arrives by trigger, by OnWater or from the suspension's rays, and all three share one limit on
 * splashes.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>What challenges and water do to a wheel.</summary>
public sealed partial class Wheel
{
    private const float BetweenSplashes = 1f;

    private Vector3 _lastWaterEffectPosition;

    /// <summary>Fits it to a bike of another size.</summary>
    public void Resize(float scale)
    {
        ScaleTyre(scale);
        SuspensionTravel *= scale;
        HangDrop *= scale;
        _restPosition *= scale;
        _drop *= scale;
    }

    /// <summary>Puts another wheel on the same bike.</summary>
    public void Resize(float radiusMultiplier, float suspensionTravelMultiplier)
    {
        // Both are read before scaling, since the travel grows by the gain in radius. A radius of
        // 0.3 and travel of 0.2, with multipliers 1.5 and 1, give 0.45 and 0.35, and the wheel
        // hangs 0.15 lower.
        float oldRadius = Radius, oldTravel = SuspensionTravel;
        ScaleTyre(radiusMultiplier);
        if (VisualTransform is not null) VisualTransform.LocalScale *= radiusMultiplier;
        SuspensionTravel = Radius - oldRadius + oldTravel * suspensionTravelMultiplier;
        HangDrop += SuspensionTravel - oldTravel;
    }

    /// <summary>
    /// The bump stop has its own strength and damping, which stay as they were.
    /// </summary>
    public void SetLooserSuspension(float springMultiplier, float damperMultiplier)
    {
        Spring *= springMultiplier;
        Damper *= damperMultiplier;
    }

    /// <summary>Takes the wheel off for the rest of the ride.</summary>
    public void DisableWheel()
    {
        IsOnGround = IsPenetrating = IsOnCustomGround = IsOnMovingPhysicsPlatform = false;
        IsDisabled = true;
        Object.Get<SphereCollider>()!.IsEnabled = false;
        HideVisual();
    }

    /// <summary>Lets it spin faster than it rolls.</summary>
    public void SetSuperSlipperyEnabled(float visualWheelRotationSpeedMultiplier)
    {
        _isSuperSlippery = true;
        _superSlipperyVisualWheelRotationSpeedMultiplier = visualWheelRotationSpeedMultiplier;
    }

    /// <summary>Called by water in each step that the wheel is in it.</summary>
    public void OnWater() => UpdateSplashes();

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (_isAlive && other.Object.Tag == Tags.Water) EnterWater(other.Object);
    }

    /// <summary>
    /// A dry ground only suppresses the splash; the slowing still applies. The suspension clears
    /// IsOnCustomGround in each update, so it holds only while contact is renewed.
    /// </summary>
    private void EnterWater(SceneObject water)
    {
        CustomGround? own = water.Get<CustomGround>();
        if (own is not { IsDry: true }) UpdateSplashes();
        IsOnCustomGround = true;
        CustomGroundSlowingDownPercentage = own is { OverrideWaterSlowDown: true } ? own.OverridedWaterSlowDownEffect : CustomGround.DEFAULT_WATER_SLOWING_EFFECT_01;
    }

    /// <summary>
    /// Spaced by distance, not time: a wheel standing in water makes no further splashes.
    /// </summary>
    private void UpdateSplashes()
    {
        Vector3 position = Position;
        if (Vector3.Distance(position, _lastWaterEffectPosition) <= BetweenSplashes) return;
        _lastWaterEffectPosition = position;
        ObjectPool.Instance?.SetWaterSplash(position, 1f);
    }

    /// <summary>
    /// Collider and Radius must change together, because the suspension uses Radius to place the
    /// wheel on the ground.
    /// </summary>
    private void ScaleTyre(float scale)
    {
        Object.Get<SphereCollider>()!.Radius *= scale;
        Radius *= scale;
        contactHalfWidth *= scale;
    }
}
