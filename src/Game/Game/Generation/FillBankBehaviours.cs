namespace Zorvane.Scripts.Game.FigureGeneration.FillBehaviours;

/// <summary>Determines which slots of a bank a generator fills.</summary>
public interface IFillBankBehaviour
{
    void FillBank(FigureItem?[] buffer, IFigureItemGenerator generator);
}

public sealed class FillEntireBuffer : IFillBankBehaviour
{
    public void FillBank(FigureItem?[] buffer, IFigureItemGenerator generator)
    {
        for (var i = 0; i < buffer.Length; i++) buffer[i] = generator.GenerateNext(buffer, i);
    }
}

public sealed class FillEmptySpots : IFillBankBehaviour
{
    public void FillBank(FigureItem?[] buffer, IFigureItemGenerator generator)
    {
        for (var i = 0; i < buffer.Length; i++) buffer[i] ??= generator.GenerateNext(buffer, i);
    }
}

/// <summary>Fills a number of random slots. Each slot is chosen after its figure has been generated.</summary>
public sealed class FillRandomSpots(Random random, int amountToFill) : IFillBankBehaviour
{
    public void FillBank(FigureItem?[] buffer, IFigureItemGenerator generator)
    {
        List<int> freeSlots = [.. Enumerable.Range(0, buffer.Length)];
        for (var i = 0; i < amountToFill; i++)
        {
            var figure = generator.GenerateNext(buffer, i);
            var slot = freeSlots.PopRandomElement(random);
            buffer[slot] = figure;
        }
    }
}
