using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.InGame;

/// <content>A jackpot is celebrated before there is a way on.</content>
public sealed partial class InGameUI_Won
{
    /// <summary>Real seconds that it waits for the amounts on the page, at most.</summary>
    private const float MAX_REWARD_COUNT_WAIT = 8f;

    private float _jackpotWait;
    private bool _isJackpotShown;

    private void EndWithoutJackpot() => (_jackpotWait, _isJackpotShown) = (0f, false);

    /// <summary>The page has told all that it has to tell.</summary>
    private void ShowWaysOn()
    {
        if (LevelDataManager.Instance is { LastLevelRewards.WasJackpot: true } && PopupController.Instance?.Has(CustomContentType.Jackpot) == true)
        {
            _jackpotWait = MAX_REWARD_COUNT_WAIT;
        }
        else
        {
            RevealWaysOn();
        }
    }

    private void RevealWaysOn()
    {
        _view?.Rewards.RevealDoubleButton();
        _view?.ReplayButton.IsActiveItself = CanWatch;
        controller.RevealNavigationButtons();
        CountPoints();
    }

    private void AdvanceJackpot(WonView view)
    {
        if (_jackpotWait > 0f)
        {
            _jackpotWait -= World.Clock.UnscaledFrameTime;
            if (view.Rewards.IsCountingUp && _jackpotWait > 0f) return;
            _jackpotWait = 0f;
            _isJackpotShown = true;
            PopupController.Instance?.EnqueueRequest(CustomContentType.Jackpot, onContentCreated: content => (content as JackpotUI)?.Show(view.Rewards));
        }
        else if (_isJackpotShown && !InGameUIController.IsBelowPopup)
        {
            // However it was closed, and also if it could not be opened.
            _isJackpotShown = false;
            RevealWaysOn();
        }
    }
}
