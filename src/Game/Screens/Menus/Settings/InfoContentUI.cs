/*
 * Shows the version and up to four buttons that lead to the addresses in GlobalSettings. A button
 * whose address is empty is built inactive, and HasAny tells whether at least one address is set.
 * The page buttons hand their address straight to Open, while the support button first has
 * MakeLetter turn its address into a prepared letter.
 */
using System.Runtime.InteropServices;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>Which release this is, and where players find help and each other.</summary>
public sealed class InfoContentUI : BaseCustomContent
{
    /// <summary>
    /// Parts the space for the player's own words from the data below it in the letter.
    /// </summary>
    private const string Rule = "=====================================";

    private readonly Label versionNumberLabel = new($"v{GameVersion.Text}", TextStyles.Body with { Wraps = false }) { Place = Place.BottomRight(0f, 6f), Colour = Palette.Mist };

    public InfoContentUI()
        : base("info")
    {
        // The address given here only decides whether the button is active. The letter itself is
        // made at the click, so it holds the player's id as it is then.
        GenericButton support = MakeButton("Support", GlobalSettings.SupportAddress, OnSupportEmailClicked);
        (support.Type, support.Icon) = (GenericButtonType.Highlight, "Mail");
        Layout = new ColumnLayout(22f) { FillsAcross = true };
        // The head has no layout, so the logo and the version stand where their own Place puts
        // them, at the top left and the bottom right.
        Children.Add(
        [
            new UIElement("head") { BestSize = new(0f, 130f), Children = { new IconImage("Logo", 130f) { Place = Place.TopLeft(0f, 0f) }, versionNumberLabel } },
            support,
            new UIElement("pages")
            {
                Layout = new RowLayout(18f),
                Children =
                {
                    MakeButton("Facebook", GlobalSettings.FacebookPage, OnFacebookClicked),
                    MakeButton("Instagram", GlobalSettings.InstagramPage, OnInstagramClicked),
                    MakeButton("Discord", GlobalSettings.DiscordPage, OnDiscordClicked),
                },
            },
        ]);
    }

    /// <summary>Whether there is anywhere to go from here.</summary>
    public static bool HasAny =>
        GlobalSettings.SupportAddress.Length + GlobalSettings.FacebookPage.Length + GlobalSettings.InstagramPage.Length + GlobalSettings.DiscordPage.Length > 0;

    public void OnFacebookClicked() => Open(GlobalSettings.FacebookPage);

    public void OnInstagramClicked() => Open(GlobalSettings.InstagramPage);

    public void OnDiscordClicked() => Open(GlobalSettings.DiscordPage);

    /// <summary>Begins a letter that already says what whoever helps will ask.</summary>
    public void OnSupportEmailClicked() => Open(MakeLetter(GlobalSettings.SupportAddress));

    /// <summary>Friends know a player's id, so a letter may hold it; what the player logs in with it never does.</summary>
    internal static string MakeLetter(string address)
    {
        // Whatever is neither Android nor iOS counts as PC.
        string platform = Helpers.IsAndroid ? "Android" : Helpers.IsIOS ? "iOS" : "PC";
        // The length pattern fails for null as well as for an empty id, so the line in the letter
        // is never left blank.
        string id = PlayfabLoginManager.PlayfabID is { Length: > 0 } own ? own : "No Playfab ID";
        string mail = GameWorld.Current.Preferences.GetText(PlayfabManager.EmailKey) is { Length: > 0 } linked ? linked : "No Linked Email";
        string subject = $"Support Request Korvalo v{GameVersion.Text} ({platform})";
        string body = $"Please describe your issue here:\n\n\n{Rule}\n===DO NOT REMOVE THIS INFORMATION===\nVersion: v{GameVersion.Text}\nPlayer ID: {id}\nEmail: {mail}\n"
            + $"Platform: {platform}\nPlatform Version: {RuntimeInformation.OSDescription}\nDevice Model: {RuntimeInformation.OSArchitecture}";
        // Subject and body are handed over as plain text with real line breaks; nothing is escaped
        // here.
        return Application.MakeLetterLink(address, subject, body);
    }

    /// <summary>
    /// The same best width and the same flexible share let buttons in one row come out equally
    /// wide, whatever their text. Whether a button is active is settled once, when it is built.
    /// </summary>
    private static GenericButton MakeButton(string text, string target, Action clicked) =>
        new(text, clicked) { BestSize = new(1f, 0f), Flexible = new(1f, 0f), IsActiveItself = target.Length > 0 };

    private static void Open(string link) => GameWorld.Current.Application.OpenLink(link);
}
