using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>The name and flag of an opponent. They float above his bike, upright and always as high, however it turns.</summary>
public sealed class BikeCanvas : Component
{
    private const float Height = 52f;
    private const float Margin = 18f;
    private const float FlagWidth = 44f;
    private const float NameLeft = Margin + FlagWidth + 12f;

    /// <summary>Behind all that tells of the ride.</summary>
    private const int SortingOrder = -1;

    private static readonly TextStyle NameStyle = TextStyles.Note with { Weight = 800, Wraps = false, ReadsMarks = false };

    private readonly Image _flag = new("flag") { Place = Place.Left(Margin, FlagWidth, Height), KeepsAspect = true };
    private readonly Label _name = new("", NameStyle) { Colour = Palette.Cream };
    private readonly Shape _plate = new(Surfaces.Chip with { Lean = Surfaces.Lean });
    private readonly UIElement _tag = new("tag") { Place = Place.BottomLeft(0f, 0f, 0f, 0f) };
    private Canvas? _canvas;

    /// <summary>Shows them. Bikes that nobody names have none.</summary>
    /// <param name="flag">Two letters for the country.</param>
    public void Set(string? name, string? flag)
    {
        _name.Text = ProfanityFilter.GetProfanityFilteredName(name ?? "");
        _flag.Texture = GameData.Instance?.GetFlagSprite(flag);
        float width = _name.NaturalSize.X;
        _name.Place = Place.Left(NameLeft, width, Height);
        _plate.Place = Place.Centre(NameLeft + width + Margin, Height, up: Height * 0.5f);
        if (_canvas is not null) return;

        _plate.Children.Add([_flag, _name]);
        _tag.Children.Add(_plate);
        _canvas = new Canvas("name tag") { SortingOrder = SortingOrder, Children = { _tag } };
        Object.Scene!.Add(_canvas);
        World.AfterLateFrameCalls += Follow;
    }

    protected override void OnDestroyed()
    {
        World.AfterLateFrameCalls -= Follow;
        _canvas?.Destroy();
    }

    /// <summary>By then bike and camera are where they will be seen.</summary>
    private void Follow()
    {
        Camera? camera = World.Picture.Cameras.FirstOrDefault(static camera => camera.Target is null);
        Vector3 place = camera?.ToPicture(Transform.Parent!.Position + Vector3.UnitY * Transform.LocalPosition.Y) ?? default;
        _tag.IsActiveItself = IsRunning && place.Z > 0f;
        _tag.Rect.AnchoredPosition = new Vector2(place.X, place.Y) * _canvas!.Rect.Size;
    }
}
