using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>A large picture that takes memory only while the page is seen that shows it.</summary>
internal sealed class PagePicture(string path)
{
    private const float Inside = 0.997f;

    private AssetLoading<Texture>? _coming;
    private Texture? _texture;

    /// <summary>Has it read. It is painted from when it is there.</summary>
    public void Load(World world) => _coming ??= world.Assets.LoadInBackground<Texture>(path);

    /// <summary>One that is still on its way in stays for the next time.</summary>
    public void Free(World world)
    {
        if (_coming is not { IsDone: true }) return;
        Texture texture = _texture ?? _coming.Asset;
        (_coming, _texture) = (null, null);
        world.Assets.Free(texture);
        texture.Destroy();
    }

    /// <inheritdoc cref="Fill"/>
    public void Paint(Painter painter, in Rectangle area, in ShapeStyle style, float greyness = 0f, float aside = 0f)
    {
        if (_texture is null && _coming is { IsDone: true } coming) _texture = coming.Asset;
        if (_texture is { IsPrepared: true } texture) Fill(painter, texture, area, style, greyness, aside);
    }

    /// <summary>Fills a shape with a picture without distorting it.</summary>
    /// <param name="aside">Units to the right of the shape's middle where the picture's middle is to be.</param>
    public static void Fill(Painter painter, Texture texture, in Rectangle area, in ShapeStyle style, float greyness = 0f, float aside = 0f)
    {
        float width = area.Width + area.Height * MathF.Tan(float.DegreesToRadians(style.Lean));
        float wanted = width / area.Height * texture.Height / texture.Width;
        Vector2 part = wanted < 1f ? new Vector2(wanted, 1f) : new Vector2(1f, 1f / wanted);

        // What is moved aside grows, so that it still reaches both edges. Beyond the last pixels would come those of the other side.
        float moved = aside / width * part.X, share = Inside * MathF.Min(1f, 1f / (part.X + 2f * MathF.Abs(moved)));
        Vector2 corner = (Vector2.One - share * part) * 0.5f - new Vector2(share * moved, 0f);
        painter.Picture(texture, area, new Rectangle(corner.X, corner.Y, share * part.X, share * part.Y), style, greyness);
    }
}
