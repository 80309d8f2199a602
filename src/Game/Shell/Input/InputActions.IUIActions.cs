/*
 * Sets out what a receiver must answer for the UI map. Bind in InputActions pairs each method with
 * its action, and ActionReceivers attaches it to Started, Performed and Cancelled alike, so one
 * press can call the same method several times.
 */
using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

public sealed partial class InputActions
{
    /// <summary>Hears of all that happens to the actions of one map.</summary>
    public interface IUIActions
    {
        void OnAccept(InputActionNews news);

        void OnDecline(InputActionNews news);

        void OnPageLeft(InputActionNews news);

        void OnPageRight(InputActionNews news);

        void OnNavigation(InputActionNews news);

        void OnSecondaryAction(InputActionNews news);

        void OnBonusAction(InputActionNews news);

        void OnPageLeftSecondary(InputActionNews news);

        void OnPageRightSecondary(InputActionNews news);

        void OnCheckpoint(InputActionNews news);

        void OnRestart(InputActionNews news);
    }
}
