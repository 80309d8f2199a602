using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

/// <summary>
/// A question or a message to the player, with up to three buttons, and perhaps a price. Two that say the same are equal, whatever their
/// buttons do. Its texts may carry marks: what other people have written goes through <see cref="Helpers.GetPlainText"/> first.
/// </summary>
public partial class Confirmable : IEquatable<Confirmable>
{
    public ButtonArgs? RightBArgs { get; private set; } = new("Yes");

    public ButtonArgs? LeftBArgs { get; private set; } = new("No");

    public ButtonArgs? MiddleBArgs { get; private set; }

    /// <summary>What the right button takes from the player; 0 for nothing.</summary>
    public int Price { get; private set; }

    /// <summary>What the price is paid in.</summary>
    public Currency UsedResource { get; private set; }

    public string Title { get; private set; } = "Are you sure?";

    public string Description { get; private set; } = "";

    public Action? RightBCallback { get; private set; }

    public Action? LeftBCallback { get; private set; }

    public Action? MiddleBCallback { get; private set; }

    /// <summary>For whoever closes it without pressing a button.</summary>
    public Action? CloseBCallback { get; private set; }

    public Texture? Sprite { get; private set; }

    /// <summary>Shown where there is no <see cref="Sprite"/>.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>Shown where there is neither.</summary>
    public Icon? Icon { get; private set; }

    public float ImageSize { get; private set; } = 1f;

    public GenericPopupUI.Style WindowStyle { get; private set; }

    /// <summary>The right button gives something up for good. It looks so, and the focus begins at another one.</summary>
    public bool IsDangerous { get; private set; }

    public bool HasAnyButton => RightBArgs is not null || LeftBArgs is not null || MiddleBArgs is not null;

    public static bool operator ==(Confirmable? a, Confirmable? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(Confirmable? a, Confirmable? b) => !(a == b);

    public sealed override bool Equals(object? obj) => Equals(obj as Confirmable);

    public override int GetHashCode() => HashCode.Combine(Title, Description);

    public virtual bool Equals(Confirmable? other) => other is not null && Title == other.Title && Description == other.Description;

    /// <summary>Takes the price and calls back. False if the player can't pay.</summary>
    public virtual bool OnRightBClicked()
    {
        if (!TryTakePrice()) return false;
        RightBCallback?.Invoke();
        return true;
    }

    public virtual void OnLeftBClicked() => LeftBCallback?.Invoke();

    public virtual void OnMiddleBClicked() => MiddleBCallback?.Invoke();

    public virtual void OnCloseBClicked() => CloseBCallback?.Invoke();

    private protected bool TryTakePrice()
    {
        if (Price <= 0) return true;
        if (!LocalDataManager.CanAfford(UsedResource, Price, flashNoResource: true)) return false;
        LocalDataManager.Instance!.ModifyCurrency(-Price, UsedResource);
        return true;
    }

    /// <summary>Puts a plain question or message together.</summary>
    public sealed class Builder : BaseBuilder<Confirmable, Builder>;
}
