/*
 * Draws one currency's line on the reward screen: base and bonus amounts, a total that counts up,
 * and a jackpot badge that JackpotUI places apart from the line. Show loads the amounts and resets
 * the look, and Fit has to follow it, because only Fit applies the badge's letter size. CountUp or
 * Finish then fills the total, Reveal gives the row its lucky look, and CountToDouble raises what
 * has been shown. Amounts are stored before the paid multiplier, which is applied only on the way
 * to the labels.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

public sealed partial class JackpotUI
{
    /// <summary>A currency: what the ride has earned, what sponsors have added, and what it all came to.</summary>
    private sealed class Row : Shape
    {
        private const float Height = 140f;

        private static readonly ShapeStyle Usual = new() { Top = Palette.Ink7, Bottom = Palette.Ink8, Corners = new Vector4(26f), Lean = Surfaces.Lean };
        /// <summary>
        /// Static fields are set in the order they are written, so Usual has to stand above this
        /// one. Total needs Part above it for the same reason.
        /// </summary>
        private static readonly ShapeStyle Lucky = Usual with
        {
            Top = Colour.FromHex("#FF7430"),
            Bottom = Colour.FromHex("#DB4012"),
            Edge = Palette.Sun,
            EdgeWidth = 6f,
            Shadow = Colour.FromHex("#7A2208"),
            ShadowOffset = new Vector2(0f, -11f),
        };

        private static readonly ShapeStyle Gold = new()
        {
            Top = Colour.FromHex("#FFE27C"),
            Bottom = Colour.FromHex("#FFB01F"),
            Corners = new Vector4(40f),
            Lean = Surfaces.Lean,
            Edge = Palette.Cream,
            EdgeWidth = 11f,
            Shadow = Colour.FromHex("#B8640D"),
            ShadowOffset = new Vector2(0f, -15f),
        };

        private static readonly TextStyle Part = new() { Size = 58f, Weight = 800, Spacing = -0.03f, Wraps = false, HasEvenFigures = true };
        private static readonly TextStyle Total = Part with { Size = 92f, Weight = 900, ShadowDrop = 6f, Shadow = Palette.Ink9.WithAlpha(0.5f) };
        private static readonly TextStyle Shout = new() { Size = 156f, Weight = 900, LineHeight = 1f, Spacing = -0.05f, Lean = Surfaces.Lean, Wraps = false, ShadowDrop = 6f, Shadow = Palette.Cream };

        /// <summary>Below this width everything is smaller.</summary>
        private const float FullWidth = 1300f;

        private readonly CountingLabel _base;
        private readonly CountingLabel _bonus;
        private readonly CountingLabel _total;
        private readonly Label _jackpot = new("", Shout) { Colour = Colour.FromHex("#B62D0C") };
        private readonly IconImage _badgeIcon;
        /// <summary>
        /// Total already contains the jackpot multiplier, Base and Bonus do not. None of them
        /// contains _times.
        /// </summary>
        private (int Base, int Bonus, int Total) _amounts;
        private int _times = 1;
        /// <summary>
        /// Tells CountToDouble whether the total has been filled or started. If it has not, a later
        /// CountUp uses the new multiplier by itself.
        /// </summary>
        private bool _isCounted;
        private float _badgeSize;

        public Row(Currency currency)
            : base(Usual)
        {
            Currency = currency;
            string icon = $" {Helpers.GetIconString(Helpers.GetIconName(currency))}";
            _base = new CountingLabel(Part) { Before = "+", After = icon, Place = Place.Left(80f) };
            _bonus = new CountingLabel(Part) { Before = "+", After = $" {Helpers.GetIconString(IconNames.Sponsor)}" };
            _total = new CountingLabel(Total) { Before = "+", After = icon, Place = Place.Right(64f), Colour = GameData.Instance?.UIColors.GetCurrencyTextColor(currency) ?? Colour.White };
            _badgeIcon = new IconImage($"{Helpers.GetIconName(currency)}", 110f) { BestSize = new Vector2(110f) };
            // Not added to this row's children, so hiding the row does not hide the badge. Show
            // has to switch both.
            Badge = new Shape(Gold) { Layout = new RowLayout(26f) { Padding = new Insets(64f, 22f, 70f, 22f) }, Alpha = 0f, Children = { _badgeIcon, _jackpot } };
            Children.Add([_base, _bonus, _total]);
        }

        public Currency Currency { get; }

        /// <summary>Falls into its place at the top once luck is told.</summary>
        public Shape Badge { get; }

        public bool IsJackpot { get; private set; }

        public bool IsRevealed => Badge.Alpha > 0f;

        /// <param name="isOnly">No other currency had luck as well.</param>
        public void Show(LevelRewardBreakdown rewards, bool isOnly)
        {
            int times = rewards.GetJackpotMultiplier(Currency), total = rewards.GetTotal(Currency), own = rewards.GetBase(Currency);
            // The bonus is worked out backwards: a total of 450 with a multiplier of 3 and a base
            // of 100 leaves 450 / 3 - 100 = 50. The division is in whole numbers and needs a
            // multiplier other than zero; a negative rest counts as no bonus.
            _amounts = (own, Math.Max(0, total / times - own), total);
            _times = rewards.PaidMultiplier;
            _isCounted = false;
            // Luck on a total of zero is no jackpot here, as the row itself is hidden then.
            IsJackpot = rewards.GetWasJackpot(Currency) && total > 0;
            IsActiveItself = total > 0;
            Style = Usual;
            _base.Set(_amounts.Base * _times);
            _bonus.IsActiveItself = _amounts.Bonus > 0;
            _bonus.Set(_amounts.Bonus * _times);
            _total.Set(0);

            Badge.IsActiveItself = IsJackpot;
            // IsRevealed reads this value, so clearing it also makes the row ready for another
            // Reveal.
            Badge.Alpha = 0f;
            // Badges that stand side by side need an icon to tell them apart, and smaller letters
            // to fit. A lone one does without the icon.
            _badgeIcon.IsActiveItself = !isOnly;
            _badgeSize = isOnly ? 156f : 84f;
            _jackpot.Text = $"JACKPOT {times}x";
        }

        public void Fit(float width)
        {
            // A width of 650 gives 0.5: parts shrink from 58 to 29, and the bonus starts at 80 *
            // 0.5 + 650 * 0.25 = 202.5. From 1300 upwards the letters stay at full size.
            float share = MathF.Min(1f, width / FullWidth);
            BestSize = new Vector2(width, Height);
            _base.Style = _bonus.Style = Part with { Size = Part.Size * share };
            _total.Style = Total with { Size = Total.Size * share };
            _base.Place = Place.Left(80f * share);
            _bonus.Place = Place.Left(80f * share + width * 0.25f);
            _jackpot.Style = Shout with { Size = _badgeSize * share };
        }

        public void CountUp()
        {
            _isCounted = true;
            _total.CountTo(_amounts.Total * _times);
        }

        /// <summary>
        /// Ends at the same figure as CountUp, but sets it at once.
        /// </summary>
        public void Finish()
        {
            _isCounted = true;
            _total.Set(_amounts.Total * _times);
        }

        public void Reveal()
        {
            Style = Lucky;
            Badge.Alpha = 1f;
        }

        public void SetBadgeSize(float size) => Badge.Rect.LocalScale = new Vector3(size, size, 1f);

        /// <summary>An advert has paid all of it once more.</summary>
        public void CountToDouble()
        {
            // Set rather than multiplied, so a second call ends at the same figures.
            _times = 2;
            _base.CountTo(_amounts.Base * 2);
            _bonus.CountTo(_amounts.Bonus * 2);
            // A total that is still waiting must not start early.
            if (_isCounted) CountUp();
        }
    }
}
