namespace Korvalo.Engine.UI;

/// <summary>One of the game's icons, as high and wide as it is told. Those of a single colour take the element's.</summary>
public class IconImage : Label
{
    public IconImage(string icon, float size)
        : base($"<sprite name={icon}>", new TextStyle { Size = size, LineHeight = 1f, Spacing = 0f, Wraps = false })
    {
    }
}
