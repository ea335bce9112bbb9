namespace Skirmish.Client;

/// <summary>An object that is updated every rendered frame. The links belong to the list that contains it.</summary>
public interface IPresentationUpdator
{
    IPresentationUpdator? Prev { get; set; }
    IPresentationUpdator? Next { get; set; }

    void UpdatePresentation();
}
