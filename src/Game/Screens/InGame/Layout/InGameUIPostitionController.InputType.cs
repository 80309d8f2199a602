namespace Korvalo.Game.Screens.InGame.Layout;

public static partial class InGameUIPostitionController
{
    /// <summary>The controls on the screen. Stored layouts hold them in this order; no other list of controls has the same one.</summary>
    public enum InputType
    {
        Gas = 0,
        Brake = 1,

        /// <summary>Flips backward.</summary>
        TiltLeft = 2,

        /// <summary>Flips forward.</summary>
        TiltRight = 3,
        Jump = 4,
    }
}
