Console.WriteLine("school");
