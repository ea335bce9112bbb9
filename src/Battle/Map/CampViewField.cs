namespace Skirmish.Battle;

/// <summary>The cells that one camp sees.</summary>
public partial class CampViewField
{
    public void Initialize(Map map) => throw new NotSupportedException("CampViewField.Initialize");
    public void AddItem(CampViewFieldItem item) => throw new NotSupportedException("CampViewField.AddItem");
    public void RemoveItem(CampViewFieldItem item) => throw new NotSupportedException("CampViewField.RemoveItem");
    public void Update() => throw new NotSupportedException("CampViewField.Update");
    public bool Check(int x, int y) => throw new NotSupportedException("CampViewField.Check");

    /// <summary>The frame in which the cell was last seen, the largest number while it is.</summary>
    public int GetInvisibleFrame(int x, int y) => throw new NotSupportedException("CampViewField.GetInvisibleFrame");
}
