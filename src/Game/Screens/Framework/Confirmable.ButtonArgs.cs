namespace Korvalo.Game.Screens.Framework;

public partial class Confirmable
{
    /// <summary>What a button says, and its share of the row.</summary>
    public sealed class ButtonArgs(string text, float width = ButtonArgs.DefaultWidth, GenericButtonType? style = null)
    {
        public const float DefaultWidth = 4f;

        public string Text { get; } = text;

        public float Width { get; } = width;

        /// <summary>None leaves it to the window.</summary>
        public GenericButtonType? Style { get; } = style;
    }
}
