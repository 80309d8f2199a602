using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>Stands on ground tagged as water and says how much it slows bikes down.</summary>
public sealed class CustomGround : Component
{
    /// <summary>Where the ground says nothing else. A share of the bike's full strength and speed.</summary>
    public const float DEFAULT_WATER_SLOWING_EFFECT_01 = 0.75f;

    /// <summary>Uses the value of this ground.</summary>
    public bool OverrideWaterSlowDown;

    public float OverridedWaterSlowDownEffect = DEFAULT_WATER_SLOWING_EFFECT_01;

    /// <summary>Mud, sand or snow: wheels don't splash in it.</summary>
    public bool IsDry;
}
