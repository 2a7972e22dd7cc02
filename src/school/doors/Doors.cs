namespace School;

/// <summary>The four addresses of the school.</summary>
sealed record Doors(Door Api, Door Account, Door Content, Door Pages);
