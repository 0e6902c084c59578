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
            for (var i = 0; i < creative.Layout?.Length; i++)
            {
                if (creative.Layout[i] is ElementLayout<PiggyBankContainerLayoutValue> container)
                    creative.Layout[i] = new ElementLayout<OptInPiggyBankContainerLayoutValue>
                    {
                        Type = container.Type,
                        InternalName = container.InternalName,
                        Value = new() { PiggyBankOptIn = bank.PiggyBankOptIn, PiggyBankContainerLayoutValue = container.Value },
                    };
            }
        }
    }
}
