using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Items;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>An invisible rider, on whom one thing is seen alone. He stands still.</summary>
internal sealed class ItemFigure : Component
{
    private readonly Dictionary<string, SkinnedMeshRenderer> _parts = [];
    private SkinnedMeshRenderer? _shown;
    private bool _isPosed;

    /// <summary>The thing hangs where it will be seen.</summary>
    public Action<Bounds>? Posed { get; set; }

    /// <summary>What is shown next stands above the origin, so that it turns about its own middle.</summary>
    public bool IsCentred { get; init; }

    /// <summary>Makes one that belongs nowhere yet.</summary>
    public static ItemFigure Create(AssetStore assets, bool isCentred = false)
    {
        var figure = new ItemFigure { IsCentred = isCentred };
        assets.Load<Template>("templates/still_rider.json").Create().Components.Add(figure);
        return figure;
    }

    public void Show(SingleItemData item, bool isMale)
    {
        if (_parts.Count == 0) FindParts();
        _shown?.Object.IsActiveItself = false;
        _shown = _parts.GetValueOrDefault(RiderParts.NameOf(item.EquipmentSlot));
        _isPosed = false;
        if (_shown is null) return;
        _shown.Mesh = item.GetMesh(isMale);
        _shown.Object.IsActiveItself = true;
    }

    public Vector3[] FindCorners() => _shown?.FindCorners() ?? [];

    /// <summary>By now he has taken his pose.</summary>
    protected override void OnLateFrame()
    {
        if (_isPosed || _shown is null) return;
        _isPosed = true;
        if (IsCentred) Transform.LocalPosition = default;
        Bounds room = Bounds.Of(FindCorners().Select(Object.Parent!.Transform.ToLocalPoint).ToArray());
        if (IsCentred)
        {
            Vector3 aside = -room.Centre with { Y = 0f };
            Transform.LocalPosition = aside;
            room = Bounds.Around(room.Centre + aside, room.Size);
        }

        Posed?.Invoke(room);
    }

    private void FindParts()
    {
        foreach (SkinnedMeshRenderer part in Object.GetAllInChildren<SkinnedMeshRenderer>(includeInactive: true))
        {
            _parts[part.Object.Name] = part;
            part.Object.IsActiveItself = false;
        }
    }
}
