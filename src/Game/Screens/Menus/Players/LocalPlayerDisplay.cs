/*
 * Shows the local player's face, name, level and experience in a control that opens the local
 * profile when pressed. On enabling it subscribes to LocalProfileProvider and fills itself once
 * from the stored profile; after that the two events keep name and level current. The face is read
 * only on enabling.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Friends;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus.Players;

/// <summary>The player's name and level. A press tells more.</summary>
internal sealed class LocalPlayerDisplay : Control
{
    private readonly RiderFace _face = new() { Place = Place.Left(22f, 84f, 84f) };
    private readonly Label _nameText = new("", TextStyles.Body with { Weight = 800, Wraps = false, ReadsMarks = false }) { Place = Place.TopLeft(126f, 14f) };
    private readonly ProgressBar _experience = new() { Place = Place.TopLeft(126f, 70f, 290f, 18f) };
    private readonly Label _lvlText = new("", TextStyles.Title with { Size = 34f, Weight = 900, Wraps = false }) { Place = Place.Centre() };

    public LocalPlayerDisplay()
        : base("player")
    {
        FocusCorners = new(22f);
        Clicked = OnOpenPlayerProfile;
        Children.Add([_face, _nameText, _experience, new Shape(Surfaces.Tag) { Place = Place.Right(26f, 66f, 60f), IsTouchTarget = false, Children = { _lvlText } }]);
    }

    /// <summary>
    /// The events tell only of later changes, so the present values are put in by hand through the
    /// same two handlers.
    /// </summary>
    protected override void OnEnabled()
    {
        LocalProfileProvider.NameChanged += ShowName;
        LocalProfileProvider.LevelChanged += ShowLevel;
        var profile = LocalProfileProvider.GetExtended();
        _face.Show(profile.Items);
        ShowName(profile.Name ?? "");
        ShowLevel(profile.Level);
    }

    /// <summary>
    /// Mirrors OnEnabled. Without it the provider's events would keep this control alive and call
    /// it while disabled, and each new enabling would add the handlers once more.
    /// </summary>
    protected override void OnDisabled()
    {
        LocalProfileProvider.NameChanged -= ShowName;
        LocalProfileProvider.LevelChanged -= ShowLevel;
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        // Factors of 1.3 brighten the chip while hovered; white leaves its colours as they are.
        painter.Shape(Rect.Area, Surfaces.Tint(Surfaces.Chip, IsHovered ? new Colour(1.3f, 1.3f, 1.3f) : Colour.White));
    }

    private static void OnOpenPlayerProfile()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        PopupController.Instance?.EnqueueRequest(CustomContentType.LocalProfile);
    }

    private void ShowName(string name) => _nameText.Text = name;

    private void ShowLevel(int level)
    {
        _lvlText.Text = $"{level}";
        // Moves the bar only when the manager exists and the next level needs more than 0, which
        // also rules out dividing by zero; otherwise the bar keeps its value. With 150 of 600 it
        // stands at 0.25. The cast keeps the division from dropping the fraction.
        if (LevelExperienceManager.Instance is { } experience && experience.GetExperienceRequiredForNextLevel() is > 0 and var needed) _experience.Value = experience.GetCurrentExperience() / (float)needed;
    }
}
