namespace School;

/// <summary>Who may ask.</summary>
enum Who
{
    /// <summary>Anybody, also before there is an account. A token that comes along is ignored.</summary>
    Anyone,

    /// <summary>Whoever names an account by its "user_id": the id is long and random, and known to its owner only.</summary>
    Named,

    /// <summary>The holder of a token for the account.</summary>
    Child,

    /// <summary>The holder of a token, whose "user_id" may name another child: the one that it asks about.</summary>
    Visitor,
}
