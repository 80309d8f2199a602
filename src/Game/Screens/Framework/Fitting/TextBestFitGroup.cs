using System.Collections;
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Fitting;

/// <summary>Gives several texts one size of type: the largest at which each still fits into its rectangle.</summary>
public sealed class TextBestFitGroup : Component
{
    private const float LargestSize = 1000f;

    public List<Label> texts = [];

    /// <summary>Also fits them whenever they are switched on, and not only at the start.</summary>
    public bool RunOnEnable;

    /// <summary>The part of that size that they take.</summary>
    public float modifierForMaxSize = 1f;

    private readonly TextLayout _layout = new();

    public void SetBiggestFittingFontSize()
    {
        float common = LargestSize;
        foreach (Label text in texts)
        {
            Vector2 room = text.Margins.Within(text.Rect.Area).Size;

            // What was never shown may have no size yet, and would leave the others none either.
            if (text.IsDestroyed || room.X <= 0f || room.Y <= 0f) continue;
            _layout.Set(text.Text, text.Style with { Size = common, LeastSize = 1f }, room.X, room.Y);
            common = _layout.TypeSize;
        }

        float size = MathF.Max(1f, MathF.Floor(common * modifierForMaxSize));
        foreach (Label text in texts) text.Style = text.Style with { Size = size, LeastSize = 0f };
    }

    protected override void OnStart()
    {
        if (!RunOnEnable) StartRoutine(FitOnceLaidOut());
    }

    protected override void OnEnabled()
    {
        if (RunOnEnable) StartRoutine(FitOnceLaidOut());
    }

    private IEnumerator FitOnceLaidOut()
    {
        yield return Wait.EndOfFrame;
        SetBiggestFittingFontSize();
    }
}
