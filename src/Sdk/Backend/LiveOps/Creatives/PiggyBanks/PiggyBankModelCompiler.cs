namespace Corvantis.LiveOps;

/// <summary>Copies the data of a piggy bank into both of its creatives.</summary>
public static class PiggyBankModelCompiler
{
    public static void CompilePiggyBankModel(PiggyBankModel bank)
    {
        foreach (var creative in new[] { bank.PiggyIconCreativeModel!, bank.PiggyCreativeModel! })
        {
            creative.Id = bank.Id;
            creative.ConfigRef = bank.ConfigRef;
            AddOptIn(creative.Layout ?? [], bank.PiggyBankOptIn);
        }
    }

    /// <summary>Adds the opt-in state to the content of all piggy bank containers.</summary>
    static void AddOptIn(ElementLayout[] layout, PiggyBankOptIn optIn)
    {
        for (var i = 0; i < layout.Length; i++)
        {
            if (layout[i] is not ElementLayout<PiggyBankContainerLayoutValue> container) continue;

            layout[i] = new ElementLayout<OptInPiggyBankContainerLayoutValue>
            {
                Type = container.Type,
                InternalName = container.InternalName,
                Value = new() { PiggyBankOptIn = optIn, PiggyBankContainerLayoutValue = container.Value },
            };
        }
    }
}
