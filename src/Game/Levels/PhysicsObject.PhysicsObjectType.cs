namespace Korvalo.Game.Levels;

public sealed partial class PhysicsObject
{
    /// <summary>Numbers to begin with.</summary>
    public enum PhysicsObjectType
    {
        None,

        /// <summary>Falls and rolls as it likes.</summary>
        FreeAfterTouch,

        /// <summary>Bobs and tips a little, as on water.</summary>
        Floating,

        /// <summary>A see-saw that comes back.</summary>
        HingeWithSpring,

        /// <summary>A see-saw that stays as it lies.</summary>
        HingeWithoutSpring,
    }
}
