/// <summary>The keys of a question and its answer.</summary>
public readonly record struct QAData(string Title, string Content);

public sealed class SettingQAParameter
{
    public QAData[] QAData { get; init; } = [];
}
