using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

/// <content>What the player has to be told.</content>
public partial class PopupController
{
    private bool _isTelling;

    /// <summary>Shows all that waits to be told, one sentence after another.</summary>
    public void TellNotices()
    {
        if (_isTelling || PlayerNotices.Take() is not { } notice) return;
        _isTelling = true;
        ConfirmableTemplateProvider.SingleButton("Please note", Helpers.GetPlainText(notice), "Ok", callback: GoOn);

        void GoOn()
        {
            _isTelling = false;
            TellNotices();
        }
    }
}
