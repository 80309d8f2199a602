using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>A large picture that takes memory only while the page is seen that shows it.</summary>
internal sealed class PagePicture(string path)
{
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

    public void Paint(Painter painter, in Rectangle area, in ShapeStyle style, float greyness = 0f)
    {
        if (_texture is null && _coming is { IsDone: true } coming) _texture = coming.Asset;
        if (_texture is { IsPrepared: true } texture) Fill(painter, texture, area, style, greyness);
    }

    /// <summary>Fills a shape with a picture without distorting it.</summary>
    public static void Fill(Painter painter, Texture texture, in Rectangle area, in ShapeStyle style, float greyness = 0f)
    {
        float width = area.Width + area.Height * MathF.Tan(float.DegreesToRadians(style.Lean));
        float wanted = width / area.Height * texture.Height / texture.Width;
        Rectangle part = wanted < 1f ? new Rectangle((1f - wanted) * 0.5f, 0f, wanted, 1f) : new Rectangle(0f, (1f - 1f / wanted) * 0.5f, 1f, 1f / wanted);
        painter.Picture(texture, area, part, style, greyness);
    }
}
