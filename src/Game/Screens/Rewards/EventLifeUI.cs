using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>One life or chance: light while it is there. When it is lost it swells, falls, and leaves its shadow.</summary>
public sealed class EventLifeUI : UIElement
{
    private const float LossSeconds = 0.5f;
    private const float Swelling = 0.3f;

    /// <summary>The part of that time in which it swells; then it falls.</summary>
    private const float SwellShare = 0.35f;

    private const float Fall = 90f;

    private readonly UIElement _lit;
    private readonly Action<float> _lose;
    private bool _isLit = true;
    private int? _losing;

    /// <param name="hasPlate">Its icon stands on a plate; otherwise it is large and stands for itself.</param>
    public EventLifeUI(string icon, bool hasPlate)
        : base("life")
    {
        BestSize = hasPlate ? new Vector2(104f, 92f) : new Vector2(84f);
        _lit = Make(icon, hasPlate, isLit: true);
        _lose = Lose;
        Children.Add([Make(icon, hasPlate, isLit: false), _lit]);
    }

    public void SetStatus(bool isLit)
    {
        if (isLit == _isLit) return;
        _isLit = isLit;
        World?.Tweens.Cancel(_losing);
        if (isLit || !IsActive) Lose(isLit ? 0f : 1f);
        else _losing = World!.Tweens.Run(0f, 1f, LossSeconds, _lose).InRealTime().Id;
    }

    protected override void OnDisabled()
    {
        World?.Tweens.Cancel(_losing);
        Lose(_isLit ? 0f : 1f);
    }

    private static UIElement Make(string icon, bool hasPlate, bool isLit)
    {
        if (!hasPlate)
        {
            var heart = new UIElement("alone") { Place = Place.Fill() };
            if (isLit) heart.Children.Add(new IconImage(icon, 84f) { Place = Place.Fill(0f, 5f, 0f, -5f), Colour = Palette.Ink9.WithAlpha(0.55f) });
            heart.Children.Add(new IconImage(icon, 84f) { Place = Place.Fill(), Colour = isLit ? Palette.Flame : Colour.White.WithAlpha(0.2f) });
            return heart;
        }

        ShapeStyle style = isLit ? Surfaces.Plate with { Corners = new Vector4(22f) } : Surfaces.Plain(Palette.Ink9.WithAlpha(0.5f), 22f) with { Lean = Surfaces.Lean };
        return new Shape(style)
        {
            Place = Place.Fill(),
            IsTouchTarget = false,
            Children = { new IconImage(icon, 58f) { Place = Place.Centre(58f, 58f), Colour = isLit ? Palette.Flame : Colour.White.WithAlpha(0.28f) } },
        };
    }

    /// <param name="way">0 while it is there, 1 when it is gone.</param>
    private void Lose(float way)
    {
        float size = 1f + Swelling * MathF.Min(1f, way / SwellShare), fallen = MathF.Max(0f, (way - SwellShare) / (1f - SwellShare));
        _lit.Rect.LocalScale = new Vector3(size, size, 1f);
        _lit.Rect.AnchoredPosition = new Vector2(0f, -Fall * fallen * fallen);
        _lit.Alpha = 1f - fallen;
    }
}
