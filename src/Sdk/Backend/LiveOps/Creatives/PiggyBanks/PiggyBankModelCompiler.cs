namespace Corvantis.LiveOps;

/// <summary>Makes both creatives of a piggy bank know the bank that they belong to.</summary>
public static class PiggyBankModelCompiler
{
    public static void CompilePiggyBankModel(PiggyBankModel bank)
    {
        foreach (var creative in new[] { bank.PiggyIconCreativeModel!, bank.PiggyCreativeModel! })
        {
            (creative.Id, creative.ConfigRef) = (bank.Id, bank.ConfigRef);
            for (var i = 0; i < creative.Layout?.Length; i++)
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
