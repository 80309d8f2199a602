using System.Collections;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Flow;

/// <summary>Looks after the packs of levels that may have to be downloaded, one at a time, and tells the player how that goes.</summary>
public static class AssetDeliveryHandler
{
    private static IAssetPackDownload? _download;
    private static string _currentLoadKey = "";

    /// <summary>The game started the download by itself, with a reward for instance.</summary>
    private static bool _isAutomatic;

    static AssetDeliveryHandler() => GameWorld.Entered += ResetStatics;

    public static IAssetPackService Service { get; set; } = new ShippedPacks();

    public static bool IsLoadingAsset { get; private set; }

    /// <summary>The name of a pack for the service, for folders and for preferences.</summary>
    public static string GetPackKey(LevelPackManager.LevelPack pack) => pack.ToString();

    /// <param name="onReady">Told whether the pack is completely there.</param>
    public static void CheckIsAssetUpToDate(string key, Action<bool> onReady) => Service.AskIsInstalled(key, onReady);

    /// <summary>It was found on this device at some time.</summary>
    public static bool IsPackInstalled(string packKey) => PlayerPrefsHelper.IsLevelPackDownloaded(packKey);

    /// <summary>How far the present download has come, from 0 to 1.</summary>
    public static float GetAsyncLoadPercent() => _download?.Progress ?? 0f;

    /// <param name="onLoaded">Told 1 for success, 0 for failure and -1 where another download is running.</param>
    public static void DownloadAssets(string key, bool usePopUps, Action<int>? onLoaded, bool automatic)
    {
        if (IsLoadingAsset)
        {
            if (usePopUps) OpenDownloadPopup();
            onLoaded?.Invoke(-1);
            return;
        }

        _isAutomatic = automatic;
        IsLoadingAsset = true;
        CoroutineRunner.Run(Download(key, usePopUps, onLoaded));
    }

    public static void OpenDownloadPopup() => PopupController.Instance?.EnqueueRequest(
        CustomContentType.AssetDelivery,
        null,
        static content => (content as AssetDeliveryUI)?.SetData(_currentLoadKey));

    /// <summary>Tells the player how a download has ended.</summary>
    public static void OnAssetLoaded(bool success)
    {
        (string title, string text, string answer) = success
            ? ("Content Downloaded", "Content was successfully downloaded!", "Great!")
            : ("Something Went Wrong", "Failed to download content. Please check your internet connection and try again.", "Ok");
        new Confirmable.Builder().SetTitleAndDescr(title, text)
            .SetLeftButton(null).SetRightButton(null).SetMiddleButton(new Confirmable.ButtonArgs(answer))
            .SetMiddleCallback(ClosePopups).SetCloseCallback(ClosePopups).BuildAndOpen();
    }

    private static void ResetStatics()
    {
        Service = new ShippedPacks();
        _download = null;
        IsLoadingAsset = false;
    }

    private static IEnumerator Download(string key, bool usePopUps, Action<int>? onLoaded)
    {
        _currentLoadKey = key;
        bool isSuccess = false;
        try
        {
            _download = Service.Download(key);
            if (usePopUps) OpenDownloadPopup();
            while (!_download.IsDone) yield return null;
            isSuccess = _download.FailedPacks.Count == 0;
        }
        finally
        {
            // Also where the service fails: otherwise no other download could ever begin.
            IsLoadingAsset = false;
        }

        if (usePopUps) OnAssetLoaded(isSuccess);
        if (isSuccess) PlayerPrefsHelper.OnLevelPackChecked(key);
        FirebaseAnalytics.OnAssetPackageAction($"{(_isAutomatic ? "Auto" : "Manual")}_{key}_Loaded_{(isSuccess ? "Success" : "Failure")}");
        onLoaded?.Invoke(isSuccess ? 1 : 0);
    }

    private static void ClosePopups() => PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: false);
}
