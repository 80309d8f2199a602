/*
 * A sample component for the content tests: JSON files set its fields, including the private
 * _toggled, which Stored opens to them, and IsToggled lets a test read that one back. AfterLoading
 * counts finished loadings in LoadCount, which is kept out of files so that a test sees how often
 * the hook ran.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Content;

/// <summary>A component with a member of every kind that files can hold.</summary>
public sealed class Gadget : Component, IStorageHooks
{
    public float Length = 10f;
    public int Count = 3;
    public string Title = "";
    public DayOfWeek Day;

    /// <summary>
    /// Files say "colour" for this field: "#FF0000" under that name ends up in Tint.
    /// </summary>
    [FormerName("Colour")]
    public Colour Tint = Colour.White;

    public Curve Speed = Curve.Constant(1f);
    public Gradient? Sky;
    public List<Vector3> Points = [];
    public Spline Line = new();
    public Dictionary<DayOfWeek, float> Prices = [];
    public GadgetLedger Ledger = [];
    public GadgetBorder Border = new();
    public GadgetShape? Shape;
    public SceneObject? Target;
    public Gadget? Partner;
    public Template? Spawned;
    public GadgetData? Data;
    public AssetLink<GadgetData>? Spare;

    [Stored]
    private bool _toggled = false;

    [NotStored]
    public int LoadCount;

    public bool IsToggled => _toggled;

    void IStorageHooks.BeforeSaving()
    {
    }

    void IStorageHooks.AfterLoading() => LoadCount++;
}
