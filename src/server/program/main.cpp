#include "server/Dump.h"

#include <iostream>
#include <string_view>

int main(int count, char** arguments) {
    if (count == 3 && std::string_view(arguments[1]) == "dump") return Dump(arguments[2], std::cout, std::cerr);
    std::cerr << "usage: barrowlight-server dump FILE\n";
    return 2;
}
