/*
 * Makes the element it covers clickable: a click plays the button sound and queues the sponsor
 * track popup.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>Lies over a number of sponsors, and opens what they bring.</summary>
public sealed class OpenSponsorTrackButton : Control
{
    public OpenSponsorTrackButton()
        : base("open sponsors")
    {
        // Negative margins let it reach beyond its parent, 16 units sideways and 8 vertically.
        Place = Place.Fill(-16f, -8f, -16f, -8f);
        FocusCorners = new Vector4(18f);
    }

    protected override void OnClicked()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        PopupController.Instance?.EnqueueRequest(CustomContentType.SponsorTrack);
    }
}
