using System.Numerics;

namespace Korvalo.Engine.UI;

/// <summary>One of the game's icons. Parts without a colour of their own take the element's.</summary>
public class IconImage : Graphic
{
    /// <param name="size">Its height.</param>
    public IconImage(Icon? icon, float size)
        : base(icon?.Name ?? "icon")
    {
        Icon = icon;
        BestSize = new Vector2(size * (icon?.Aspect ?? 1f), size);
    }

    /// <param name="icon">Its name. If there is none of that name, nothing is shown in its place.</param>
    /// <param name="size">Its height.</param>
    public IconImage(string icon, float size)
        : this(Icons.Find(icon), size)
    {
    }

    public Icon? Icon { get; set; }

    /// <summary>Without its colours, as for things that can't be had yet.</summary>
    public bool IsGrey { get; set; }

    protected internal override void Paint(Painter painter)
    {
        if (Icon is not null) painter.Icon(Icon, Rect.Area, Colour, IsGrey ? 1f : 0f);
    }
}
