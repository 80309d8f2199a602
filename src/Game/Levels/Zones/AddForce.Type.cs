namespace Korvalo.Game.Levels.Zones;

public sealed partial class AddForce
{
    /// <summary>Where things are pushed to.</summary>
    public enum Type
    {
        /// <summary>Where another object looks.</summary>
        CustomTransform,

        /// <summary>From the zone's middle to whoever enters.</summary>
        TowardsCollision,
    }
}
