namespace Korvalo.Engine.UI.Text;

/// <summary>A line of a text: its letters from First on, and the room that they take.</summary>
internal record struct TextLine(int First, int Count, float Width)
{
    /// <summary>From the top of the text down to the line that letters stand on.</summary>
    public float Baseline;
}
