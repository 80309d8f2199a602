namespace Korvalo.Game.Screens.Framework;

public partial class Confirmable
{
    /// <summary>Puts one together, step by step.</summary>
    public sealed class Builder
    {
        private readonly Confirmable _confirmable = new();

        public Builder SetTitleAndDescr(string title, string description)
        {
            _confirmable.Title = title;
            _confirmable.Description = description;
            return this;
        }

        /// <summary>None leaves the button out.</summary>
        public Builder SetRightButton(ButtonArgs? args)
        {
            _confirmable.RightBArgs = args;
            return this;
        }

        /// <inheritdoc cref="SetRightButton"/>
        public Builder SetLeftButton(ButtonArgs? args)
        {
            _confirmable.LeftBArgs = args;
            return this;
        }

        /// <inheritdoc cref="SetRightButton"/>
        public Builder SetMiddleButton(ButtonArgs? args)
        {
            _confirmable.MiddleBArgs = args;
            return this;
        }

        public Builder SetRightCallback(Action? callback)
        {
            _confirmable.RightBCallback = callback;
            return this;
        }

        public Builder SetLeftCallback(Action? callback)
        {
            _confirmable.LeftBCallback = callback;
            return this;
        }

        public Builder SetMiddleCallback(Action? callback)
        {
            _confirmable.MiddleBCallback = callback;
            return this;
        }

        public Builder SetCloseCallback(Action? callback)
        {
            _confirmable.CloseBCallback = callback;
            return this;
        }

        /// <summary>Shows it as soon as those before it are closed.</summary>
        public Confirmable BuildAndOpen()
        {
            PopupController.Instance?.EnqueueRequest(_confirmable);
            return _confirmable;
        }
    }
}
