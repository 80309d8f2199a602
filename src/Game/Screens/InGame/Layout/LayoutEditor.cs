using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Screens.Menus.Notifications;

namespace Korvalo.Game.Screens.InGame.Layout;

/// <summary>Over the controls while the player arranges them: how large the chosen one is and how well it is seen, and the ways out.</summary>
public sealed class LayoutEditor : UIElement
{
    /// <summary>On phones held upright it is as much larger as there is room for.</summary>
    public const float MostGrowth = 1.6f;

    private const float Width = 1120f;
    private const float Height = 340f;
    private const float Top = 36f;

    private readonly GenericSlider SizeSlider = new() { Slider = { IsWhole = true } };
    private readonly GenericSlider OpacitySlider = new() { Slider = { IsWhole = true } };
    private readonly Action _leave;
    private DraggableResizableUI? _selected;

    /// <param name="leave">Back to the menu.</param>
    public LayoutEditor(Action leave)
        : base("editor")
    {
        _leave = leave;
        Place = Place.Top(Top, Width, Height);
        IsActiveItself = false;
        Children.Add(new Shape(Surfaces.Panel)
        {
            Place = Place.Fill(),
            Children =
            {
                new UIElement("settings")
                {
                    Place = Place.Fill(44f, 20f, 44f, 30f),
                    Layout = new ColumnLayout(8f) { FillsAcross = true },
                    Children =
                    {
                        SizeSlider,
                        OpacitySlider,
                        new UIElement("buttons")
                        {
                            Layout = new RowLayout(18f),
                            Children = { MakeButton("Exit", ExitEditModeClicked), MakeButton("Default", DefaultEditButtonClicked), MakeButton("Save", SaveEditButtonClicked, GenericButtonType.Highlight) },
                        },
                    },
                },
            },
        });
    }

    /// <summary>Both sliders are for this control from now on.</summary>
    public void OnSelectedChanged(DraggableResizableUI element)
    {
        _selected = element;
        SizeSlider.SetSlider(InGameUIPostitionController.GetSizeSliderData(element.InputType));
        OpacitySlider.SetSlider(InGameUIPostitionController.GetOpacitySliderData(element.InputType));
        MakeWay(element.Rect.ScreenArea);
    }

    public void DefaultEditButtonClicked()
    {
        InGameUIPostitionController.SetToDefault();

        // It has another size now, and may lie below the settings.
        _selected?.OnSelected();
    }

    public void SaveEditButtonClicked()
    {
        InGameUIPostitionController.SaveData();
        NotificationCenterUI.Instance?.AddNonQueueNotification("Custom UI Saved");
    }

    public void ExitEditModeClicked()
    {
        if (!InGameUIPostitionController.HaveChangesBeenMade())
        {
            _leave();
            return;
        }

        ConfirmableTemplateProvider.YesNo(
            "Save",
            "There are unsaved changes, would you like to save before exiting?",
            () =>
            {
                SaveEditButtonClicked();
                _leave();
            },
            () =>
            {
                InGameUIPostitionController.SetToSavedValues();
                _leave();
            });
    }

    protected override void OnEnabled() => InGameUIPostitionController.Selected += OnSelectedChanged;

    protected override void OnDisabled() => InGameUIPostitionController.Selected -= OnSelectedChanged;

    private static GenericButton MakeButton(string text, Action clicked, GenericButtonType type = GenericButtonType.Default) =>
        new(text, clicked) { Type = type, BestSize = new Vector2(1f, 0f), Flexible = new Vector2(1f, 0f) };

    /// <summary>Stands at the top, or in the middle for as long as the chosen control is up there. Below it would lie on other controls.</summary>
    private void MakeWay(Rectangle control)
    {
        RectTransform room = ((UIElement)Parent!).Rect;
        bool isAbove = room.ScreenArea.Top - control.Centre.Y < (Top + Height) / room.Size.Y * room.ScreenArea.Height;
        Place = isAbove ? Place.Centre(Width, Height) : Place.Top(Top, Width, Height);
    }
}
