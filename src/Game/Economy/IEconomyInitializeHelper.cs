/// <summary>Prepares the economy when the game starts.</summary>
public interface IEconomyInitializeHelper
{
    void Initialize();
}
