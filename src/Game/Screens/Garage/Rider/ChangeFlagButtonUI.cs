/*
 * Shows the player's flag in a cream border and opens the picker when pressed. The flag is looked
 * up whenever the button is enabled, and while the picker is in use its FlagChanged event hands
 * over each newly pressed one through SetFlag.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>The player's flag. A press opens all others.</summary>
public sealed class ChangeFlagButtonUI : Control
{
    private const float Rim = 6f;

    private static readonly ShapeStyle Border = Surfaces.Plain(Palette.Cream, 20f + Rim) with
    {
        Lean = Surfaces.Lean, Shadow = Palette.Shadow.WithAlpha(0.4f), ShadowOffset = new Vector2(0f, -12f),
    };

    private static readonly ShapeStyle Cloth = Surfaces.Plain(Colour.White, 20f) with { Lean = Surfaces.Lean };

    private Texture? _flag;

    public ChangeFlagButtonUI()
        : base("flag") => (FocusCorners, FocusLean) = (Border.Corners, Surfaces.Lean);

    /// <summary>
    /// Null is allowed: Paint then draws the border alone.
    /// </summary>
    public void SetFlag(Texture? flag) => _flag = flag;

    protected override void OnEnabled() => SetFlag(GameData.Instance?.GetFlagSprite(PlayfabManager.CountryCode));

    protected override void OnClicked()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        // The request is queued, so the picker exists only once the callback receives it. That is
        // the place to subscribe; without it the button would keep the old flag until it is
        // enabled again.
        PopupController.Instance?.EnqueueRequest(CustomContentType.ChangeFlag, null, content =>
        {
            if (content is ChangeFlagContentUI picker) picker.FlagChanged += SetFlag;
        });
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        painter.Shape(Rect.Area.Grow(Rim), Border);
        if (_flag is { } flag) painter.Picture(flag, Rect.Area, new Rectangle(0f, 0f, 1f, 1f), Cloth);
    }
}
