namespace Skirmish.Battle;

public interface IWeatherItem
{
    void OnInitialize();
    void OnUninitialize();
    void OnUpdateFrame();
}
