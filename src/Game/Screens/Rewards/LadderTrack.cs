using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>Lets all steps of a ladder climb from the lower left, however far the player scrolls. They may stand on a track that fills.</summary>
internal sealed class LadderTrack : Graphic
{
    private const float Thickness = 40f;

    /// <summary>Units from the middle of a step's room down to its number, which lies on the track.</summary>
    private const float NumberDepth = 57f;

    private static readonly ShapeStyle Ground = Surfaces.Plain(Palette.Ink9, Thickness * 0.5f) with
    {
        Shadow = Palette.Shadow.WithAlpha(0.35f),
        ShadowOffset = new Vector2(0f, -14f),
        ShadowBlur = 22f,
    };

    private readonly ScrollList<RewardStepData> _list;
    private readonly float _stepWidth;
    private readonly float _climb;

    /// <param name="climb">Units up for each one to the right.</param>
    public LadderTrack(ScrollList<RewardStepData> list, float stepWidth, float climb)
        : base("track")
    {
        (_list, _stepWidth, _climb) = (list, stepWidth, climb);
        Components.Add(new Follower { Track = this });
    }

    /// <summary>False lets the steps stand for themselves.</summary>
    public bool IsVisible { get; init; } = true;

    /// <summary>Steps fade away within so many units of the right end.</summary>
    public float FadeWidth { get; set; }

    /// <summary>Stands on the player's step.</summary>
    public UIElement? Marker { get; set; }

    /// <summary>As far as it is filled.</summary>
    public float Wins { get; set; }

    protected override void Paint(Painter painter)
    {
        if (!IsVisible) return;
        Rectangle area = Rect.Area;
        Matrix4x4 ground = painter.ToScreen;
        painter.IsStill = false;
        painter.ToScreen = Matrix4x4.CreateRotationZ(MathF.Atan(_climb)) * Matrix4x4.CreateTranslation(area.Centre.X, area.Centre.Y - NumberDepth, 0f) * ground;
        var whole = new Rectangle(-area.Width * 0.5f - LayoutBox.Reach, -Thickness * 0.5f, area.Width + 2f * LayoutBox.Reach, Thickness);
        painter.Shape(whole, Ground);
        float end = Math.Clamp(FindMiddle(0) + (Wins - 0.5f) * _stepWidth, whole.X, whole.Right);
        if (Wins > 0f && end > whole.X) painter.Shape(whole with { Width = end - whole.X }, Surfaces.Filling with { Corners = new Vector4(Thickness * 0.5f) });
        painter.ToScreen = ground;
    }

    /// <summary>The foot of a step, or of a place between two, in units from the middle of the ladder.</summary>
    public Vector2 Find(float index)
    {
        float right = FindMiddle(index);
        return new Vector2(right, _climb * right);
    }

    /// <summary>Units to the right of the middle.</summary>
    private float FindMiddle(float index)
    {
        for (int i = 0; i < _list.Entries.Count; i++)
        {
            if (_list.GetRow(i) is { } row) return Rect.ToLocal(row.Rect.ScreenArea.Centre).X - Rect.Area.Centre.X + (index - i) * _stepWidth;
        }

        return 0f;
    }

    private void PlaceSteps()
    {
        bool isMarked = false;
        for (int i = 0; i < _list.Entries.Count; i++)
        {
            if (_list.GetRow(i) is not LadderStep step) continue;
            float place = Rect.ToLocal(step.Rect.ScreenArea.Centre).X;
            step.Height = _climb * (place - Rect.Area.Centre.X);
            float opacity = FadeWidth > 0f ? Math.Clamp((Rect.Area.Right - place - _stepWidth * 0.5f) / FadeWidth, 0f, 1f) : 1f;
            step.Opacity = opacity;
            if (Marker is { } marker && _list.Entries[i].IsSelected(i))
            {
                isMarked = opacity > 0f;
                marker.Alpha = opacity;
                marker.Rect.AnchoredPosition = new Vector2(place - Rect.Area.Centre.X, step.Top + _climb * (place - Rect.Area.Centre.X));
            }
        }

        if (Marker is not null && Marker.IsActiveItself != isMarked) Marker.IsActiveItself = isMarked;
    }

    private sealed class Follower : Engine.Scenes.Component
    {
        public required LadderTrack Track { get; init; }

        protected override void OnLateFrame() => Track.PlaceSteps();
    }
}
