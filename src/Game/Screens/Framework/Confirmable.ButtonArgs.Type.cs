/*
 * Names a button's content; the text constructor sets no type, so it relies on Text being 0.
 */
namespace Korvalo.Game.Screens.Framework;

public partial class Confirmable
{
    public sealed partial class ButtonArgs
    {
        public enum Type
        {
            Text = 0,

            /// <summary>A price, or two.</summary>
            Resource = 1,
            Ad = 2,
        }
    }
}
