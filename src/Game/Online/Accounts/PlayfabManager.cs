using System.Text.Json;
using Korvalo.Backend;
using Korvalo.Common.Packing;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Accounts;

/// <summary>What the player's account knows: the progress, and an address that leads back to it.</summary>
public static partial class PlayfabManager
{
    private const string NoData = "noData", Newer = "newer";

    /// <summary>The game goes on with progress that was made elsewhere.</summary>
    public static event Action? ProgressReplaced;

    /// <summary>Two letters for the player's country: the stored ones, else those of the device's region.</summary>
    public static string CountryCode =>
        LocalDataManager.Instance?.CountryCode is { Length: > 0 } stored ? stored : GameWorld.Current.Application.RegionCode;

    /// <summary>Calls a function in the player's name. Without a login it tries to log in, for the next time.</summary>
    public static void ExecuteCloudScript(string functionName, object? parameters, Action<JsonElement>? callback, Action? errorCallback)
    {
        if (!PlayfabLoginManager.IsLoggedIn)
        {
            PlayfabLoginManager.Login(forceLogin: false);
            errorCallback?.Invoke();
            return;
        }

        JsonElement arguments = JsonSerializer.SerializeToElement(parameters ?? new object());
        OnlineLink.Ask(online => online.CallAsync(functionName, arguments), callback, exception =>
        {
            D.LogError($"ERROR: {functionName}: {exception.Message}");
            errorCallback?.Invoke();
        });
    }

    /// <summary>Reads the progress that the account holds.</summary>
    /// <param name="onFetched">
    /// Told whether it is known what the account holds, and the progress if there is any. What can't be read is not known: this device must not
    /// write over it.
    /// </param>
    public static void FetchPlayfabSave(Action<bool, PlayfabDataSnapshot?> onFetched) => ExecuteCloudScript(
        "getData",
        null,
        answer =>
        {
            PlayfabDataSnapshot? progress = Read($"{answer}");
            FetchedProgress = progress is null ? "" : GetMark(GetValue($"{answer}"));
            onFetched(progress is not null || $"{answer}" == NoData, progress);
        },
        () => onFetched(false, null));

    /// <summary>Takes the account's progress over, because the player has asked for it.</summary>
    /// <param name="isEmailLogin">He has just come to another account, and sees whose it is.</param>
    public static void GetDataFromPlayfab(bool isEmailLogin, Action<bool> onFinished) => FetchPlayfabSave((isFetched, progress) =>
    {
        bool isApplied = progress is not null && TryApplyPlayfabSave(progress);
        if (isApplied) KnownProgress = FetchedProgress;
        onFinished(isFetched);
        if (isApplied) RefreshAfterPlayfabRestore(openMenu: isEmailLogin, keepSelection: progress!.WornItems is not null);
    });

    /// <summary>All that was made from the old progress is made anew, and what its levels have paid before is not paid again.</summary>
    /// <inheritdoc cref="RecreateGameDataAfterDataChange"/>
    public static void RefreshAfterPlayfabRestore(bool openMenu, bool keepSelection)
    {
        RecreateGameDataAfterDataChange(openMenu, keepSelection);
        GameData.Instance?.LevelProgressUnlocks.ForgetClaimsAhead();
        GameData.Instance?.LevelProgressUnlocks.ClaimAllRewardsThatAreUnClaimed(claim: false);
        Callbacks.Raise(ProgressReplaced);
    }

    /// <param name="openMenu">Leads the player to his bikes.</param>
    /// <param name="keepSelection">He rides and wears what the progress says, and not what everybody begins with.</param>
    public static void RecreateGameDataAfterDataChange(bool openMenu, bool keepSelection)
    {
        BikeDataManager.Instance?.LoadUpgradeData();
        ItemDataManager.Instance?.LoadAllPlayerData();
        LevelDataManager.Instance?.ForceLoadLevelData();
        LevelDataManager.Instance?.FindWayAnew();
        SecretCollectibleManager.Instance?.LoadFromSave();
        if (!keepSelection && ItemDataManager.Instance is { } items)
        {
            foreach (ItemEquipmentSlot slot in (ReadOnlySpan<ItemEquipmentSlot>)[ItemEquipmentSlot.Head, ItemEquipmentSlot.Torso, ItemEquipmentSlot.Legs]) items.SetWornItemToSlot(0, slot);
            items.SaveWornItems();
        }

        if (BikeDataManager.Instance is { } bikes) bikes.SetCurrentBike(keepSelection && bikes.IsBikeOpen(bikes.CurrentBike) ? bikes.CurrentBike : Bike.Motocross);
        IMenu.Current?.FullyRefreshUI();
        if (openMenu) IMenu.Current?.OpenBikeCustomization();
    }

    /// <summary>
    /// Sends all progress to the account, unless this device doesn't know yet what the account holds. If another device has been there since,
    /// <see cref="SaveSync"/> finds out how to go on.
    /// </summary>
    public static void SaveDataToPlayfab()
    {
        if (LocalDataManager.Instance is not { IsSafeToPersist: true } save)
        {
            D.LogError("[PlayfabManager] Skipping cloud save: local data failed to load this session.");
            return;
        }

        if (PlayfabLoginManager.HasPendingCloudRestore)
        {
            D.LogError("[PlayfabManager] Skipping cloud save: the cloud save has not been restored yet.");
            return;
        }

        string json = SaveSummary.SnapshotOfLocal().GetJson(), mark = GetMark(json), known = KnownProgress, login = PlayfabLoginManager.GetCusomID();
        save.NoteSent(mark);
        ExecuteCloudScript(
            "setData",
            new { json, known },
            answer =>
            {
                // Noted in a save that has come since, it would let that one be written over all that the account holds.
                if (!IsStillThere()) return;
                if ($"{answer}" == Newer)
                {
                    FetchPlayfabSave((isFetched, progress) =>
                    {
                        if (IsStillThere()) SaveSync.Instance?.OfferPlayfabSave(isFetched, progress, login);
                    });
                }
                else if (KnownProgress == known)
                {
                    KnownProgress = mark;
                }
            },
            errorCallback: null);

        bool IsStillThere() => LocalDataManager.Instance == save && PlayfabLoginManager.GetCusomID() == login;
    }

    public static bool TryApplyPlayfabSave(PlayfabDataSnapshot snapshot)
    {
        try
        {
            snapshot.SetLocalData();
            LevelDataManager.Instance?.LeadPastWonLevels();
            return true;
        }
        catch (InvalidDataException exception)
        {
            D.LogError($"Exception applying cloud save: {exception.Message}");
            return false;
        }
    }

    /// <summary>Whether there is such a player. Told no, too, if nobody answers.</summary>
    public static void CheckIfPlayfabIdExists(string playfabId, Action<bool> doesExistCallback) =>
        GetCountryCode(playfabId, country => doesExistCallback(country is not null));

    /// <summary>Asks which country a player shows to others.</summary>
    /// <param name="callback">Told nothing if he shows none, and null if there is no such player or no answer.</param>
    internal static void GetCountryCode(string playfabId, Action<string?> callback)
    {
        JsonElement arguments = JsonSerializer.SerializeToElement(new { playerId = playfabId });
        OnlineLink.Ask(online => online.CallAsync("findPlayer", arguments), answer => callback($"{answer}"), exception =>
        {
            if (exception is not RefusedException { Reason: Refusal.NoAccount }) D.LogError($"Error retrieving player profile: {exception.Message}");
            callback(null);
        });
    }

    private static PlayfabDataSnapshot? Read(string text)
    {
        if (text == NoData) return null;
        try
        {
            return PlayfabDataSnapshot.Parse(GetValue(text));
        }
        catch (Exception exception) when (exception is JsonException or KeyNotFoundException or InvalidOperationException or InvalidDataException || PlainJson.IsUnreadable(exception))
        {
            D.LogError($"Exception parsing data: {exception.Message}");
            return null;
        }
    }
}
