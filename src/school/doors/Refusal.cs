namespace School;

/// <summary>Ends a request that cannot be served; nothing that it changed stays.</summary>
sealed class Refusal(int status, string message) : Exception(message)
{
    public int Status { get; } = status;

    public static Refusal Malformed(string what) => new(400, $"请求有误：{what}");

    public static Refusal Unknown(string what) => new(404, $"没有找到{what}");
}
