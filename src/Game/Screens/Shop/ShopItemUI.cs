/*
 * Plays the button sound for a pressed card, then leaves the rest to OnClick, which each kind of
 * card fills in.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Shop;

/// <summary>A card on the shelf of the shop.</summary>
public abstract class ShopItemUI : Control
{
    private protected const float PressDepth = 7f;

    private protected ShopItemUI(string name)
        : base(name) => FocusLean = Surfaces.Lean;

    public abstract void OnClick();

    /// <summary>
    /// Sealed, so no card can drop the sound; calling OnClick directly is silent.
    /// </summary>
    protected sealed override void OnClicked()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        OnClick();
    }
}
