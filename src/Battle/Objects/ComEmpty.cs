namespace Skirmish.Battle;

/// <summary>Does nothing: a mark that others look for. Filters and switches find it by its class and by whether it is enabled.</summary>
public class ComEmpty : ComBase
{
    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
    }

    protected override void OnUninitialize()
    {
    }
}
