/*
 * Scales the world's gravity while the rule holds; subclasses give only the factor.
 */
using System.Numerics;
using Korvalo.Game.Data;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>Everything falls faster or more slowly.</summary>
public abstract class GravityChallenge : LevelChallenge
{
    protected abstract float GravityModifier { get; }

    protected override void OnStarted() => SetGravity(GravityModifier);

    protected override void OnEnded() => SetGravity(1f);

    /// <summary>
    /// Reckoned from the default, not from the present gravity, so repeated calls don't add up.
    /// </summary>
    private static void SetGravity(float modifier) => GameWorld.Current.Physics.Gravity = new Vector3(0f, GlobalSettings.DEFAULT_GRAVITY_Y * modifier, 0f);
}
