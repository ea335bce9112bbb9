namespace Skirmish.Engine;

/// <summary>Something that shows a text.</summary>
public interface ILabel
{
    string Text { get; set; }
}
