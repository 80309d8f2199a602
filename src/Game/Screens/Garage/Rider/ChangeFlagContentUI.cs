/*
 * Lets the player pick a flag from a scrolling list while a large cloth shows the chosen one.
 * OnEnabled fills the list and finds the present flag; a pressed row then calls OnFlagSelected,
 * which stores the choice, and OnFlagPressed, which tells the listeners. Arrange places everything
 * anew for a wide or an upright screen whenever the size changes.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>All flags, beside the chosen one, which waves. What is pressed is the player's at once.</summary>
public sealed class ChangeFlagContentUI : BaseCustomContent
{
    private const float SlabWidth = 1120f;
    private const float UprightShare = 0.45f;

    /// <summary>Of five flags side by side.</summary>
    private const float ListWidth = 1016f;

    private readonly FlagCloth _cloth = new();
    private readonly SlabShape _leaning = new(Surfaces.Slab);
    private readonly Shape _level = new(Surfaces.Slab with { Lean = 0f });
    private readonly ScrollList<Texture> _osv;
    private readonly GenericButton _ok;

    public ChangeFlagContentUI()
        : base("flags")
    {
        Place = Place.Fill();
        // ListWidth follows from these numbers: 5 * 172 for the flags, 4 * 24 between them and 2 *
        // 30 at the sides make 1016. Change them together.
        _osv = new ScrollList<Texture>(() => new ChangeFlagElementUI(this))
        {
            CellSize = new Vector2(172f, 115f), Lines = 5, Spacing = new Vector2(24f, 31f), Padding = new Insets(30f, 50f, 30f, 190f),
        };
        _ok = new GenericButton("Ok", CloseFromContent) { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f) };
        Children.Add([_cloth, _leaning, _level, _osv, _ok]);
        SizeChanged += Arrange;
    }

    /// <summary>The player has another flag.</summary>
    public event Action<Texture>? FlagChanged;

    public Texture? CurrentFlag { get; private set; }

    /// <summary>Nothing is kept that was not pressed.</summary>
    public override void OnShowAnimationComplete() => World!.UI.Select(_ok);

    internal void OnFlagPressed(Texture flag) => Engine.Diagnostics.Callbacks.Raise(FlagChanged, flag, this);

    internal void OnFlagSelected(Texture flag)
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        // The name of the texture serves as the country code, so flag textures must be named by
        // it.
        LocalDataManager.Instance?.CountryCode = flag.Name;
        CurrentFlag = flag;
        _cloth.Show(flag);
    }

    protected override void OnEnabled()
    {
        // Stands before the check for data, so that the menu steps aside in every case and
        // OnDisabled has something to undo.
        MainMenuUI.Instance?.StepAside(isAway: true);
        if (GameData.Instance is not { } data) return;
        List<Texture> flags = data.GetFlags();
        CurrentFlag = data.GetFlagSprite(PlayfabManager.CountryCode);
        _cloth.Show(CurrentFlag);
        Arrange();
        // Arrange has run by now, so the list has its place before it is told where to begin. A
        // flag that is null or not in the list, where IndexOf gives -1, begins at 0.
        _osv.Show(flags, Math.Max(0, CurrentFlag is null ? 0 : flags.IndexOf(CurrentFlag)));
    }

    protected override void OnDisabled() => MainMenuUI.Instance?.StepAside(isAway: false);

    private void Arrange()
    {
        Vector2 size = Rect.Size;
        // A square screen counts as wide. Only one of the two slabs is active at a time, and the
        // list leans along with the leaning one.
        bool isUpright = size.Y > size.X;
        (_leaning.IsActiveItself, _level.IsActiveItself, _osv.IsLeaning) = (!isUpright, isUpright, !isUpright);
        if (isUpright)
        {
            float view = size.Y * UprightShare;
            _level.Place = Place.Fill(-LayoutBox.Reach, view, -LayoutBox.Reach);
            _osv.Place = Place.Fill(20f, view, 20f);
            _cloth.Place = Place.TopLeft(size.X * 0.5f - 285f, view * 0.5f - 190f, 570f, 380f);
        }
        else
        {
            // On a width of 1920 the slab begins at 800 and the list at 840. The list ends at
            // 1856, 64 units before the edge.
            float left = size.X - SlabWidth;
            _leaning.Place = Place.Fill(left, 0f, -LayoutBox.Reach);
            _osv.Place = Place.AlongLeft(ListWidth, left + 40f);
            _cloth.Place = Place.TopLeft(198f, 176f, 570f, 380f);
        }
    }
}
