using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Framework.Fitting;

/// <summary>On a label: keeps a part of its width or height free at the edges that are named. The others keep what they have.</summary>
public sealed class CustomTextMargin : Component
{
    public bool setLeft;
    public float left;
    public bool setTop;
    public float top;
    public bool setRight;
    public float right;
    public bool setBottom;
    public float bottom;

    /// <summary>A frame later, when the label has its size.</summary>
    protected override void OnEnabled() => CoroutineRunner.WaitOneFrame(Apply);

    private void Apply()
    {
        if (IsDestroyed || Object is not Label label) return;
        Vector2 size = label.Rect.Size;
        Insets margins = label.Margins;
        label.Margins = new Insets(
            setLeft ? size.X * left : margins.Left,
            setTop ? size.Y * top : margins.Top,
            setRight ? size.X * right : margins.Right,
            setBottom ? size.Y * bottom : margins.Bottom);
    }
}
