namespace Korvalo.Game.Screens.Framework;

public sealed partial class GenericPopupUI
{
    public enum State
    {
        Opening = 0,

        /// <summary>Also while another one covers it.</summary>
        Opened = 1,
        Closing = 2,
        Closed = 3,
    }
}
