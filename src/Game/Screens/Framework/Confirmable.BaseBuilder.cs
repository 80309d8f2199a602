using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

public partial class Confirmable
{
    /// <summary>Puts one together, step by step.</summary>
    /// <typeparam name="TConfirmable">What it makes.</typeparam>
    /// <typeparam name="TBuilder">The deriving class itself.</typeparam>
    public abstract class BaseBuilder<TConfirmable, TBuilder>
        where TConfirmable : Confirmable, new()
        where TBuilder : BaseBuilder<TConfirmable, TBuilder>
    {
        private protected readonly TConfirmable confirmable = new();

        public TBuilder SetTitleAndDescr(string title, string description) => Set(made => (made.Title, made.Description) = (title, description));

        public TBuilder SetImage(Texture? sprite) => Set(made => made.Sprite = sprite);

        public TBuilder SetRawImage(Texture? texture) => Set(made => made.Texture = texture);

        public TBuilder SetIcon(string? icon) => Set(made => made.Icon = Icons.Find(icon));

        public TBuilder SetImageSize(float size) => Set(made => made.ImageSize = MathF.Max(0f, size));

        /// <summary>What the right button takes from the player.</summary>
        public TBuilder SetPrice(int price, Currency currency) => Set(made => (made.Price, made.UsedResource) = (price, currency));

        /// <summary>None leaves the button out.</summary>
        public TBuilder SetRightButton(ButtonArgs? args) => Set(made => made.RightBArgs = args);

        /// <inheritdoc cref="SetRightButton"/>
        public TBuilder SetLeftButton(ButtonArgs? args) => Set(made => made.LeftBArgs = args);

        /// <inheritdoc cref="SetRightButton"/>
        public TBuilder SetMiddleButton(ButtonArgs? args) => Set(made => made.MiddleBArgs = args);

        public TBuilder SetRightCallback(Action? callback) => Set(made => made.RightBCallback = callback);

        public TBuilder SetLeftCallback(Action? callback) => Set(made => made.LeftBCallback = callback);

        public TBuilder SetMiddleCallback(Action? callback) => Set(made => made.MiddleBCallback = callback);

        public TBuilder SetCloseCallback(Action? callback) => Set(made => made.CloseBCallback = callback);

        public TBuilder SetStyle(GenericPopupUI.Style style) => Set(made => made.WindowStyle = style);

        /// <summary>Says that the right button gives something up for good, so that nobody presses it by mistake.</summary>
        public TBuilder SetDangerous() => Set(static made => made.IsDangerous = true);

        /// <summary>Shows it as soon as the popups have done what they were asked before.</summary>
        public virtual TConfirmable BuildAndOpen()
        {
            PopupController.Instance?.EnqueueRequest(confirmable);
            return confirmable;
        }

        private protected TBuilder Set(Action<TConfirmable> change)
        {
            change(confirmable);
            return (TBuilder)this;
        }
    }
}
