namespace Korvalo.Game.Levels.Triggers;

public sealed partial class Trigger_Rigidbody
{
    public enum TriggerAction
    {
        DontChange = 0,

        /// <summary>Held until it is triggered, free from then on.</summary>
        Release = 1,

        /// <summary>Free until it is triggered, held from then on.</summary>
        SetKinematic = 2,
    }
}
