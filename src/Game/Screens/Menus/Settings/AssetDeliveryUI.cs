/*
 * Pairs a line of text that names the pack with a bar that a nested component refills each frame;
 * SetData changes only the text, never the progress.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Flow;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>Shows how far the download of a pack has come.</summary>
public sealed class AssetDeliveryUI : BaseCustomContent
{
    private readonly Label _downloadText = new("", TextStyles.Body);
    private readonly ProgressBar _progressBar = new() { BestSize = new(0f, 30f) };

    public AssetDeliveryUI()
    {
        Layout = new ColumnLayout(44f) { FillsAcross = true, Alignment = Spot.Left };
        Children.Add([_downloadText, _progressBar]);
        Components.Add(new Meter(_progressBar));
    }

    public void SetData(string packKey) => _downloadText.Text = $"Downloading {packKey} levels, please wait...";

    private sealed class Meter(ProgressBar bar) : Component
    {
        /// <summary>
        /// Asks the handler anew each frame and passes the value on unscaled, so the bar's range
        /// must fit what the handler returns.
        /// </summary>
        protected override void OnFrame() => bar.Value = AssetDeliveryHandler.GetAsyncLoadPercent();
    }
}
