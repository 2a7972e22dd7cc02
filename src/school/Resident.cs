namespace School;

/// <summary>The child who plays on the school's own computer, as its app remembers it.</summary>
/// <param name="Id">The account.</param>
/// <param name="Token">What the app speaks for it with.</param>
/// <param name="Created">When the account was made, in Unix seconds.</param>
/// <param name="Phone">Empty where none is bound.</param>
/// <param name="Login">The code under which the device is logged in.</param>
/// <param name="Profile">What parents have told about the child and whom they log in as, by the school's names.</param>
/// <param name="Values">Its progress and settings.</param>
public sealed record Resident(
    string Id, string Token, long Created, string Phone, string Login,
    IReadOnlyDictionary<string, string> Profile, IReadOnlyDictionary<string, string> Values);
