using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Screens.InGame.Layout;

/// <summary>Where the controls on the screen lie: as they come, as the player has saved them, or as he is just moving them about.</summary>
public static partial class InGameUIPostitionController
{
    private const float LeastSize = 10f;
    private const float MostSize = 300f;
    private const float Opaque = 100f;

    private static readonly InputPositionData[] defaultPositionData =
    [
        Make(InputType.Gas, new(0.85f, 0.02f), new(0.82f, -0.03f), new(1.016f, 0.5f), size: 150f),
        Make(InputType.Brake, new(0.7f, 0.02f), new(0.67f, -0.03f), new(0.82f, 0.5f)),
        Make(InputType.TiltLeft, new(0f, 0.02f), new(-0.016f, -0.03f), new(0.13f, 0.26f)),
        Make(InputType.TiltRight, new(0.15f, 0.02f), new(0.13f, -0.03f), new(0.28f, 0.26f)),
        Make(InputType.Jump, new(0f, 0.3f), new(0f, 0.25f), new(0.13f, 0.55f)),
    ];

    /// <summary>By their kinds.</summary>
    private static InputPositionData[] positionData = GetDefaultData();

    static InGameUIPostitionController() => GameWorld.Entered += static () => positionData = GetDefaultData();

    public static event Action? OpacityChanged;

    public static event Action<InputType>? SizeChanged;

    /// <summary>The player has chosen a control to change.</summary>
    public static event Action<DraggableResizableUI>? Selected;

    public static event Action? Default;

    public static void SetToSavedValues() => positionData = GetSavedData() ?? GetDefaultData();

    public static void SaveData() => LocalDataManager.Instance?.InGameUIPositions = JsonHelpers.Serialize(positionData);

    public static void SetToDefault()
    {
        positionData = GetDefaultData();
        Callbacks.Raise(Default);
    }

    /// <summary>A copy that can be changed.</summary>
    public static InputPositionData[] GetDefaultData() => Array.ConvertAll(defaultPositionData, static data => data with { });

    public static (Vector2 Min, Vector2 Max) GetPosition(InputType kind, bool isHitbox)
    {
        InputPositionData data = positionData[(int)kind];
        return isHitbox ? (data.HitboxMin, data.HitboxMax) : (data.ImageMin, data.ImageMax);
    }

    public static Vector2 GetPivot(InputType kind) => positionData[(int)kind].ImagePivot;

    /// <summary>1 for one that is as large as its rectangle.</summary>
    public static float GetSize(InputType kind) => positionData[(int)kind].Size / 100f;

    /// <summary>
    /// How much larger than its rectangle the area for fingers is. As they come, the areas suit the sizes already; those of controls that
    /// were moved are the rectangles of what is seen, and grow with it.
    /// </summary>
    public static float GetHitboxSize(InputType kind)
    {
        InputPositionData data = positionData[(int)kind];
        return data.HitboxMin == data.ImageMin && data.HitboxMax == data.ImageMax ? GetSize(kind) : data.Size / defaultPositionData[(int)kind].Size;
    }

    public static float GetAlpha(InputType kind) => positionData[(int)kind].Alpha / Opaque;

    public static void SetPosition(InputType kind, Vector2 min, Vector2 max)
    {
        (positionData[(int)kind].ImageMin, positionData[(int)kind].ImageMax) = (min, max);
        SetHitboxesToButtons();
    }

    /// <summary>From now on fingers have to meet what is seen.</summary>
    public static void SetHitboxesToButtons()
    {
        foreach (InputPositionData data in positionData) (data.HitboxMin, data.HitboxMax) = (data.ImageMin, data.ImageMax);
    }

    public static void DragablaSelected(DraggableResizableUI element) => Callbacks.Raise(Selected, element);

    public static GenericSlider.SliderData GetSizeSliderData(InputType kind) => new("Size", LeastSize, MostSize, positionData[(int)kind].Size, size =>
    {
        positionData[(int)kind].Size = size;
        positionData[(int)kind].ImagePivot = Spot.Centre;
        Callbacks.Raise(SizeChanged, kind);
    });

    public static GenericSlider.SliderData GetOpacitySliderData(InputType kind) => new("Opacity", 0f, Opaque, positionData[(int)kind].Alpha, alpha =>
    {
        positionData[(int)kind].Alpha = alpha;
        Callbacks.Raise(OpacityChanged);
    });

    /// <summary>The player would lose something by leaving now.</summary>
    public static bool HaveChangesBeenMade() => !positionData.SequenceEqual(GetSavedData() ?? GetDefaultData());

    /// <summary>Nothing where no layout is stored, or none that can be used.</summary>
    private static InputPositionData[]? GetSavedData()
    {
        if (LocalDataManager.Instance?.InGameUIPositions is not { Length: > 0 } stored) return null;
        if (JsonHelpers.DeserializeObject<InputPositionData?[]>(stored) is not { } data || data.Length < defaultPositionData.Length || data.Contains(null)) return null;
        return [.. data.Take(defaultPositionData.Length).Select(static (each, kind) => each! with
        {
            Type = (InputType)kind,
            Size = Math.Clamp(each.Size, LeastSize, MostSize),
            Alpha = Math.Clamp(each.Alpha, 0f, Opaque),
        })];
    }

    private static InputPositionData Make(InputType type, Vector2 corner, Vector2 areaMin, Vector2 areaMax, float size = 100f) => new()
    {
        Type = type, ImageMin = corner, ImageMax = corner + new Vector2(0.1f, 0.2f), ImagePivot = Spot.Centre, HitboxMin = areaMin, HitboxMax = areaMax, Size = size,
    };

    /// <summary>The controls on the screen. Stored layouts hold them in this order; no other list of controls has the same one.</summary>
    public enum InputType
    {
        Gas = 0,
        Brake = 1,

        /// <summary>Flips backward.</summary>
        TiltLeft = 2,

        /// <summary>Flips forward.</summary>
        TiltRight = 3,
        Jump = 4,
    }
}
