namespace Korvalo.Game.Screens.Framework;

public sealed partial class GenericPopupUI
{
    public enum Style
    {
        Default = 0,

        /// <summary>Glitters, and its title shines.</summary>
        Reward = 1,

        /// <summary>Fills the screen, without a window around it.</summary>
        Screen = 2,
    }
}
