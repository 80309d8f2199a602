/*
 * Plays one session against the server that OtherPlayers starts: a code is redeemed for gems, an
 * e-mail is linked by a mailed code, and deleting the account is begun but called off. The first
 * Prepare sets the state, Play acts on the screen, and the last Prepare reads what was kept.
 * Dispose ends the server before the base class cleans up.
 */
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Tour.Tests;

/// <summary>What the settings lead to where there is a server: codes, an account, and its end.</summary>
public sealed class AccountTour : Tour
{
    private const int Level = 85;

    /// <summary>
    /// Field initialisers run before the base constructor, so the server's address is already in
    /// the environment when Tour is built.
    /// </summary>
    private readonly OtherPlayers _others = new(slowness: 1f, Level);

    public override void Dispose()
    {
        _others.Dispose();
        base.Dispose();
    }

    [ScreenFact]
    public void ACodePaysAndAnAccountIsLinkedAndKept()
    {
        _others.AddCode("MOTO", gems: 50);
        Prepare(static () =>
        {
            Career.WinLevels(10);
            PlayerPrefsHelper.LastLevelOpened = Level;
            PlayerPrefsHelper.EmailReminders = 0;
        });
        Play(() =>
        {
            Visit.AwaitMenu();
            Click("Gear");
            Show("settings");
            Click("Redeem code");
            Visit.RunSeconds(0.5f);
            // Lower case, although the server was given "MOTO"; the gems at the end show that this
            // is accepted.
            Visit.Write("moto");
            Show("code");
            Press("Return");
            Press("Return");
            Click("Great!");
            Show("paid");

            Click("Play");
            Visit.AwaitLevel(Level);
            Press("Escape");
            Click("Menu");
            Show("reminder");
            Click("Link e-mail");
            Click("Register");
            Visit.RunSeconds(0.5f);
            Visit.Paste("robin@example.org");
            Show("address");
            Press("Return");
            Press("Return");
            string[]? code = null;
            // ReadLetter gives null until a letter holds a code, and the lambda keeps its two
            // parts.
            Await("A letter comes", () => (code = _others.ReadLetter()) is not null);
            Visit.RunSeconds(0.5f);
            Visit.Write(code![0].ToLowerInvariant());
            Visit.Write(code[1].ToLowerInvariant());
            Show("letter");
            Click("Send");
            Click("Delete account");
            Show("delete");
            Click("Delete");
            Show("hold to delete");
            Click("Keep it");
            Show("account");
        });
        Prepare(static () => Assert.Equal((50, true), (LocalDataManager.Instance!.Gems, PlayerPrefsHelper.PlayerHasEmail)));
    }
}
